using Mirevale.Progression.Campaign;
using Mirevale.Progression.Levels;

namespace Mirevale.Menus.Campaign;

/// <summary>Lists all campaigns, newest first.</summary>
public class CampaignScreen : UIContainer<CampaignScreenData>
{
    public MButton CloseButton, InfoButton;
    public SceneObject Container;
    public Template DrawerTemplate, InfoScreenTemplate;

    readonly List<CampaignPresenter> _presenters = [];

    public override void Init()
    {
        CloseButton.OnClickEvent += () =>
        {
            Game.LoadMenu().Forget();
            Hide();
        };
        InfoButton.OnClickEvent += () =>
        {
            Game.Analytics.LogEvent("CampaignMenu_InfoButton_Click");
            ScreenManager.inst.Create(InfoScreenTemplate, new BasicScreenData());
        };
        foreach (CampaignInfo campaign in CampaignManager.Campaigns)
        {
            var drawer = DrawerTemplate.Create<CampaignDrawer>(Container);
            drawer.Object.SiblingIndex = 0;
            drawer.ButtonLocked.OnClickEvent += () => ShowMissingStars(campaign);
            drawer.ButtonPlay.OnClickEvent += () => Play(campaign).Forget();
            _presenters.Add(new(campaign, drawer));
        }
    }

    public override void OnShow() => _presenters.ForEach(static presenter => presenter.Draw());

    public override void OnHide() { }

    static void ShowMissingStars(CampaignInfo campaign) => MessageScreen.Warning(
        MFormat.Localize("Message.NotEnoughStars.Title"),
        MFormat.Localize("Message.NotEnoughStars", $"{LevelManager.Inst.TotalStars}", $"{campaign.StarsToAccess}{MFormat.TextIconStr(TextIcon.Star)}"));

    /// <summary>Loads the menu, then opens a campaign's map. The other way round, loading the menu would close the map.</summary>
    async Task Play(CampaignInfo campaign)
    {
        Hide();
        await Game.LoadMenu();
        await CampaignManager.inst.ShowCampaign(campaign.Id);
    }

    [Screen(typeof(CampaignScreenData))]
    static SceneObject BuildScreen()
    {
        var screen = new CampaignScreen { HidesAdBanner = true, DrawerTemplate = new("Campaign", CampaignDrawer.Build), InfoScreenTemplate = Assets.Get<Template>(CampaignRulesTemplate.Path)! };
        return UiKit.Page(screen, UiKit.Title("Campaign.List"), UiKit.Row(screen.InfoButton = UiKit.IconButton("info"), screen.CloseButton = UiKit.CloseButton()),
            screen.Container = UiKit.List());
    }
}

using Mirevale.Menus.PlayModes;
using Mirevale.Progression.Campaign;

namespace Mirevale.Unused.Widgets;

/// <summary>Shows how many of the stars needed for a campaign the player has. Opens the list of game modes when clicked.</summary>
public class CampaignMilestoneDrawer : Component
{
    public MButton Button;
    public UIFillbar Progressbar;
    public SceneObject AnimaticContainer;
    public Label Text;

    SceneObject? _animatic;

    public void Draw(CampaignMilestoneData data)
    {
        _animatic?.Destroy();
        _animatic = data.Info.Animatic.Create(AnimaticContainer);
        Progressbar.Set(data.Percent, instant: true);
        Text.Text = $"{data.CurrentStars}/{data.TargetStars} {MFormat.TextIconStr(TextIcon.Star)}";
    }

    protected override void OnEnabled() => Button.OnClickEvent += OnClicked;

    protected override void OnDisabled() => Button.OnClickEvent -= OnClicked;

    static void OnClicked()
    {
        Game.Analytics.LogEvent("UI_Click_CampaignTopAnimation");
        GotoCampaignScreen().Forget();
    }

    /// <summary>Opens the main menu and the screen where the player chooses a game mode.</summary>
    static async Task GotoCampaignScreen()
    {
        await Game.LoadMenu();
        await After.RealSeconds(0.2);
        ScreenManager.inst.Create(new PlayModeScreenData());
    }

    internal static CampaignMilestoneDrawer Build()
    {
        var drawer = new CampaignMilestoneDrawer { Progressbar = UiKit.Bar().Growing(), Text = UiKit.Number(), AnimaticContainer = new("picture") { new LayoutSize(200, 100), new ClipRect() } };
        drawer.Button = UiKit.EntryButton(drawer, drawer.AnimaticContainer, drawer.Progressbar, drawer.Text).Sized(height: 124);
        return drawer;
    }
}

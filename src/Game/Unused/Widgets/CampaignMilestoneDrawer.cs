using Mirevale.Menus.PlayModes;
using Mirevale.Progression.Campaign;

namespace Mirevale.Unused.Widgets;

/// <summary>Leads to a campaign, and tells how many stars are missing to open it.</summary>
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

    protected override void OnEnabled() => Button.OnClickEvent += GoThere;

    protected override void OnDisabled() => Button.OnClickEvent -= GoThere;

    static void GoThere()
    {
        Game.Analytics.LogEvent("UI_Click_CampaignTopAnimation");
        GotoCampaignScreen().Forget();
    }

    /// <summary>In the menu, where the player chooses what to play.</summary>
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

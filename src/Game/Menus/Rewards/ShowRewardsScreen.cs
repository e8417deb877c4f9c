namespace Mirevale.Menus.Rewards;

/// <summary>Shows several rewards side by side. If they don't all fit, they scroll past.</summary>
public class ShowRewardsScreen : UIContainer<ShowRewardsScreenData>
{
    const float Gap = 16;

    public CloseButton CloseButton;
    public SceneObject Container;
    public Template RewardDrawerTemplate;
    public ScrollingRewardsDrawer ScrollingDrawer;

    public override void Init() => CloseButton.OnClickEvent += Hide;

    public override void OnShow()
    {
        float totalWidth = Data.Rewards.Count * (RewardCard.Size.X + Gap) - Gap;
        if (totalWidth > ScrollingDrawer.Root.Size.X)
            ScrollingDrawer.Draw(Data.Rewards);
        else
            foreach (Reward reward in Data.Rewards)
                RewardDrawerTemplate.Create<RewardDrawerBasic>(Container).Draw(reward);
    }

    public override void OnHide()
    {
    }

    [Screen(typeof(ShowRewardsScreenData))]
    static SceneObject BuildScreen()
    {
        var card = new Template("RewardCard", RewardCard.Build);
        var screen = new ShowRewardsScreen
        {
            HideOnBackgroundClick = true,
            CloseButton = UiKit.CloseButton(),
            RewardDrawerTemplate = card,
            Container = new("cards") { new Row { Align = Anchor.Center, Spacing = Gap } },
            ScrollingDrawer = new() { Root = UiRect.Fill(), RewardDrawer = card, RewardDrawersScale = 1, ScaleCurve = new(new(0, 0.6f), new(0.5f, 1), new(1, 0.6f)) },
        };
        return UiKit.Window(screen, 1060, UiKit.Title("Rewards.Title"), screen.CloseButton, new SceneObject("rewards")
        {
            new LayoutSize(height: RewardCard.Size.Y + 16), screen.Container, new SceneObject("scrolling rewards") { screen.ScrollingDrawer.Root, screen.ScrollingDrawer, new ClipRect() },
        });
    }
}

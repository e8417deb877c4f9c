using Mirevale.Economy.Store.Sections;
using Mirevale.Menus.Rewards;
using Mirevale.Services.Ads;

namespace Mirevale.Menus.Store;

/// <summary>A gift for watching an ad. Shows either a button or the time until the next gift.</summary>
public class StoreSectionDrawer_WatchAds : StoreSectionDrawer<StoreSectionController_WatchAds>
{
    const float Width = 346, Gap = 12;

    public LayoutSize SectionSize;
    public MButton ClaimButton;
    public SceneObject WaitingGroup;
    public Countdown NextText;
    public RewardDrawerBasic RewardDrawer;

    public override void Tick()
    {
        SectionSize.Preferred = new(Math.Min(Width, (StoreScreen.VisibleWidth - Gap) / 2), float.NaN);   // lets two sections fit side by side in any window
        if (WaitingGroup.Active == Controller.IsReady)
            CheckState();
    }

    protected override void OnInit()
    {
        RewardDrawer.Draw(Controller.Description.Reward!);
        ClaimButton.OnClickEvent += () => Claim().Forget();
        CheckState();
    }

    async Task Claim()
    {
        await Controller.Claim(ClaimButton.Object.Position);
        if (this.Exists())
            CheckState();
    }

    void CheckState()
    {
        ClaimButton.EnableRootGO(Controller.IsReady);
        WaitingGroup.Active = !Controller.IsReady;
        NextText.Start(Controller.ResetTime);
    }

    [Template("Prefabs/Store/Sections/WatchAds")]
    static SceneObject Build()
    {
        var drawer = new StoreSectionDrawer_WatchAds
        {
            Root = UiRect.Fill(), SectionSize = new(Width), ClaimButton = UiKit.Button("Store.Get", icon: "video").With(UiKit.Badge()), NextText = UiKit.Countdown(), RewardDrawer = RewardDrawerBasic.Build(),
        };
        drawer.ClaimButton.Object.Add(new RewardedAdVisibility());
        drawer.WaitingGroup = UiKit.CenteredRow(UiKit.Icon("clock", 40), drawer.NextText).Sized(height: 64);
        return new("watch ads")
        {
            drawer.Root, drawer, drawer.SectionSize, UiKit.PanelImage("card"), new Column { Padding = 16, Spacing = 16 },
            new SceneObject("picture")
            {
                new LayoutSize(0, 0) { Flexible = 1 }, new Image { Sprite = Assets.Get<Sprite>("UI/panel#tile"), Mode = ImageMode.Sliced, CatchesPointer = false },
                new SceneObject("reward") { UiRect.Fill(24), drawer.RewardDrawer.DrawersContainer },
            },
            drawer.ClaimButton.Object, drawer.WaitingGroup,
        };
    }
}

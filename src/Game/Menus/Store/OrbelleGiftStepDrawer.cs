using Mirevale.Menus.Rewards;

namespace Mirevale.Menus.Store;

/// <summary>One of the gifts, which the player claims in order.</summary>
public class OrbelleGiftStepDrawer : Component
{
    const float PastAlpha = 0.4f, ArrowSize = 20;

    public UiRect Root;
    public UiGroup Group;
    public MButton ClaimButton;
    public SceneObject ReceivedGroup, ClaimDisabledGroup, Chosen, Arrow;
    public RewardDrawerBasic RewardDrawer;

    /// <param name="currentStep">The step the player can claim next.</param>
    public void Draw(int step, int currentStep)
    {
        ReceivedGroup.Active = step < currentStep;
        ClaimDisabledGroup.Active = step > currentStep;
        Chosen.Active = step == currentStep;
        Arrow.Active = step > 0;
        ClaimButton.EnableRootGO(step == currentStep);
        Group.Alpha = step < currentStep ? PastAlpha : 1;
    }

    internal static SceneObject Build()
    {
        const float buttonHeight = 64, iconSize = 40;
        var step = new OrbelleGiftStepDrawer
        {
            Root = UiRect.Fill(), Group = new(), Chosen = UiKit.SelectionHighlight(), RewardDrawer = RewardDrawerBasic.Build().Sized(0, 120).Growing(),
            ClaimButton = UiKit.Button("Store.Get", icon: "video"),   // no shortcuts, because players who press Space to continue don't expect an ad
            ReceivedGroup = UiKit.CenteredRow(UiKit.Picture("UI/panel#tick", iconSize)).Sized(height: buttonHeight), ClaimDisabledGroup = UiKit.CenteredRow(UiKit.Icon("lock", iconSize)).Sized(height: buttonHeight),
        };
        step.Arrow = new("arrow") { UiRect.At(Anchor.Left, new(ArrowSize), new(-ArrowSize - 4, 0)).Floating(), UiKit.Icon("next", ArrowSize).Object };
        step.ClaimButton.Root.Object.Get<Row>()!.Padding = new(12, 0);
        step.RewardDrawer.DrawersContainer.Add(step.Group);
        return new("gift")
        {
            step.Root, step, new LayoutSize(0, 240) { Flexible = 1 }, UiKit.PanelImage("card"), step.Chosen, new Column { Padding = 12, Spacing = 8 },
            step.RewardDrawer.DrawersContainer, step.ClaimButton.Object, step.ReceivedGroup, step.ClaimDisabledGroup, step.Arrow,
        };
    }
}

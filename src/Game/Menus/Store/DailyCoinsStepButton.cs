namespace Mirevale.Menus.Store;

/// <summary>One of the daily coin rewards, which the player claims in order.</summary>
public class DailyCoinsStepButton : Component
{
    const float PastAlpha = 0.4f, ArrowSize = 24, IconSize = 80, CheckmarkSize = 56;

    public Label Amount;
    public UiRect Card;
    public UiGroup Group;
    public SceneObject Completed, Chosen, Icon;
    public Image Arrow;

    /// <param name="currentStep">The step the player can claim next.</param>
    public void Draw(int step, int currentStep, int amount)
    {
        Amount.Text = $"{amount}";
        Group.Alpha = step < currentStep ? PastAlpha : 1;
        Completed.Active = step < currentStep;
        Icon.Active = !Completed.Active;
        Chosen.Active = step == currentStep;
        Arrow.Object.Active = step > 0;
        Arrow.Color = step == currentStep ? Palette.Sun : Palette.Muted;
    }

    /// <summary>Sets the card's height. Rising heights turn the steps into a staircase.</summary>
    /// <param name="height">As a fraction of the available height.</param>
    public void SetHeight(float height) => Card.AnchorHigh = new(1, height);

    internal static SceneObject Build(string spriteName)
    {
        var step = new DailyCoinsStepButton
        {
            Amount = UiKit.Heading().Centered(), Card = UiRect.Fill(), Group = new(), Chosen = UiKit.SelectionHighlight(),
            Icon = CreateIcon("Menus/currency-tiers#" + spriteName, IconSize), Completed = CreateIcon("UI/panel#tick", CheckmarkSize), Arrow = UiKit.Icon("next", ArrowSize),
        };
        step.Arrow.Object.Add(UiRect.At(Anchor.BottomLeft, new(ArrowSize), new(-ArrowSize - 6, 60)).Floating());
        return new("step")
        {
            step, new LayoutSize(0, 0) { Flexible = 1 },
            new SceneObject("card")
            {
                step.Card,
                new SceneObject("background") { step.Group, UiKit.PanelImage("card"), step.Chosen, new Column { Padding = 12 }, step.Amount.Object },
                step.Icon, step.Completed,
            },
            step.Arrow.Object,
        };
    }

    static SceneObject CreateIcon(string spritePath, float size)
    {
        const float centerOffset = 82;
        Image icon = UiKit.Picture(spritePath, size);
        icon.Object.Add(UiRect.At(Anchor.Top, new(size), new(0, size / 2 - centerOffset)));
        return icon.Object;
    }
}

namespace Mirevale.Menus.Store;

/// <summary>A step of the daily coins.</summary>
public class DailyCoinsStepButton : Component
{
    const float PastAlpha = 0.4f, ArrowSize = 24, PictureSize = 80, TickSize = 56;

    public Label Amount;
    public UiRect Card;
    public UiGroup Group;
    public SceneObject Completed, Chosen, Picture;
    public Image Arrow;

    /// <param name="current">The step the player can claim next.</param>
    public void Draw(int step, int current, int amount)
    {
        Amount.Text = $"{amount}";
        Group.Alpha = step < current ? PastAlpha : 1;
        Completed.Active = step < current;
        Picture.Active = !Completed.Active;
        Chosen.Active = step == current;
        Arrow.Object.Active = step > 0;
        Arrow.Color = step == current ? Palette.Sun : Palette.Muted;
    }

    /// <summary>Sets the height of the card. With different heights, the steps form a staircase.</summary>
    /// <param name="height">As a fraction of the available height.</param>
    public void SetHeight(float height) => Card.AnchorHigh = new(1, height);

    internal static SceneObject Build(string picture)
    {
        var step = new DailyCoinsStepButton
        {
            Amount = UiKit.Heading().Centered(), Card = UiRect.Fill(), Group = new(), Chosen = UiKit.SelectionHighlight(),
            Picture = Sign("Menus/currency-tiers#" + picture, PictureSize), Completed = Sign("UI/panel#tick", TickSize), Arrow = UiKit.Icon("next", ArrowSize),
        };
        step.Arrow.Object.Add(UiRect.At(Anchor.BottomLeft, new(ArrowSize), new(-ArrowSize - 6, 60)).Floating());
        return new("step")
        {
            step, new LayoutSize(0, 0) { Flexible = 1 },
            new SceneObject("card")
            {
                step.Card,
                new SceneObject("ground") { step.Group, UiKit.PanelImage("card"), step.Chosen, new Column { Padding = 12 }, step.Amount.Object },
                step.Picture, step.Completed,
            },
            step.Arrow.Object,
        };
    }

    static SceneObject Sign(string picture, float size)
    {
        const float middle = 82;
        Image sign = UiKit.Picture(picture, size);
        sign.Object.Add(UiRect.At(Anchor.Top, new(size), new(0, size / 2 - middle)));
        return sign.Object;
    }
}

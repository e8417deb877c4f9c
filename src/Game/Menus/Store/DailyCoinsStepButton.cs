namespace Mirevale.Menus.Store;

/// <summary>One of the day's steps of coins.</summary>
public class DailyCoinsStepButton : Component
{
    const float PastAlpha = 0.4f, ArrowSize = 24;

    public Label Amount;
    public UiGroup Group;
    public SceneObject Arrow, Completed, Chosen, Picture;

    /// <param name="current">The step whose turn it is.</param>
    public void Draw(int step, int current, int amount)
    {
        Amount.Text = $"{amount}";
        Group.Alpha = step < current ? PastAlpha : 1;
        Completed.Active = step < current;
        Picture.Active = !Completed.Active;
        Chosen.Active = step == current;
        Arrow.Active = step > 0;
    }

    [AtStart]
    static void Begin()
    {
        for (int tier = 0; tier < 3; tier++)
        {
            string name = $"Coins-{tier}";
            Templates.Add("Prefabs/Store/Steps/" + name, () => Build(name));
        }
    }

    static SceneObject Build(string picture)
    {
        var step = new DailyCoinsStepButton { Amount = Make.Heading().Centered(), Group = new(), Picture = Make.Picture(88).Object, Completed = Make.Picture(56).Object, Chosen = Make.Chosen() };
        step.Picture.Get<Image>()!.Sprite = Assets.Get<Sprite>("Menus/currency-tiers#" + picture);
        step.Completed.Get<Image>()!.Sprite = Assets.Get<Sprite>("UI/panel#tick");
        step.Arrow = new("arrow") { UiRect.At(Spot.Left, new(ArrowSize), new(-ArrowSize, 0)), Make.Icon("next", ArrowSize).Object };
        return new("step")
        {
            step, new LayoutSize(0, 142) { Flexible = 1 },
            new SceneObject("card") { step.Group, Make.Plate("card"), step.Chosen, new Column { Padding = 12, Spacing = 6, Align = Spot.Center }, step.Amount.Object, step.Picture, step.Completed },
            step.Arrow,
        };
    }
}

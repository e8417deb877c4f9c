namespace Mirevale.Ui.Widgets.Buttons;

/// <summary>One of the buttons of a list has the main keys. The arrows hand them on to the one that is seen there.</summary>
public class ArrowKeys : Component
{
    /// <summary>How much more it counts that a button is near than that it lies straight ahead.</summary>
    const float Nearness = 100;

    readonly List<MButton> _buttons = [];

    /// <summary>That button.</summary>
    public MReactiveProperty<MButton?> Offered { get; } = new(null);

    /// <summary>Of the arrows that have just been pressed.</summary>
    public static Vector2 Way => new(Pressed(InputAction.Left, InputAction.Right), Pressed(InputAction.Down, InputAction.Up));

    /// <summary>Gives it the keys, and leaves the list where it stands.</summary>
    public void Offer(MButton button)
    {
        if (button == Offered.Value)
            return;
        if (Offered.Value.Exists())
            Offered.Value.WithoutKeys();
        button.WithMainKeys();
        Offered.Value = button;
    }

    /// <summary>Gives it the keys, and brings it into view.</summary>
    public void LeadTo(MButton button)
    {
        Offer(button);
        GetInParents<ScrollView>()!.Show(button.Object);
    }

    protected override void OnFrame()
    {
        Vector2 way = Way;
        if (way == default)
            return;
        _buttons.Clear();
        GetAllInChildren(_buttons);
        if (_buttons.Find(static button => button.IsInReach()) is { } seen)   // else a screen lies over the list
            LeadTo(Offered.Value.Exists() ? Next(Offered.Value, way) : seen);
    }

    static int Pressed(InputAction back, InputAction on) => (InputSystem.GetKeyDown(on) ? 1 : 0) - (InputSystem.GetKeyDown(back) ? 1 : 0);

    /// <summary>Itself, if there is none on that side.</summary>
    MButton Next(MButton from, Vector2 way)
    {
        Box start = PlaceOf(from);
        return _buttons.Where(button => Gap(PlaceOf(button)) >= 0).MinBy(button => Nearness * Gap(PlaceOf(button)) + Aside(PlaceOf(button))) ?? from;

        float Gap(Box place) => Vector2.Dot(place.Center - start.Center, way) - Vector2.Dot(place.Size + start.Size, Vector2.Abs(way)) / 2;

        float Aside(Box place) => Math.Abs(Vector2.Dot(place.Center - start.Center, new(way.Y, way.X)));
    }

    static Box PlaceOf(MButton button) => Box.Around([button.Root.Object.ToWorld(button.Root.Rect.Low), button.Root.Object.ToWorld(button.Root.Rect.High)]);
}

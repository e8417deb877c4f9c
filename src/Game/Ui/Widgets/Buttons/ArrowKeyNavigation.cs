namespace Mirevale.Ui.Widgets.Buttons;

/// <summary>One of the buttons of a list has the main keys. The arrows hand them on to the one that is seen there.</summary>
public class ArrowKeyNavigation : Component
{
    /// <summary>How much more it counts that a button is near than that it lies straight ahead.</summary>
    const float DistanceWeight = 100;

    readonly List<MButton> _buttons = [];

    /// <summary>That button.</summary>
    public MReactiveProperty<MButton?> SelectedButton { get; } = new(null);

    /// <summary>Of the arrows that have just been pressed.</summary>
    public static Vector2 PressedDirection => new(ReadAxis(InputAction.Left, InputAction.Right), ReadAxis(InputAction.Down, InputAction.Up));

    /// <summary>Gives it the keys, and leaves the list where it stands.</summary>
    public void Select(MButton button)
    {
        if (button == SelectedButton.Value)
            return;
        if (SelectedButton.Value.Exists())
            SelectedButton.Value.WithoutKeys();
        button.WithMainKeys();
        SelectedButton.Value = button;
    }

    /// <summary>Gives it the keys, and brings it into view.</summary>
    public void SelectAndReveal(MButton button)
    {
        Select(button);
        GetInParents<ScrollView>()!.Show(button.Object);
    }

    protected override void OnFrame()
    {
        Vector2 direction = PressedDirection;
        if (direction == default)
            return;
        _buttons.Clear();
        GetAllInChildren(_buttons);
        if (_buttons.Find(static button => button.CanBePressed()) is { } seen)   // else a screen lies over the list
            SelectAndReveal(SelectedButton.Value.Exists() ? FindNeighbor(SelectedButton.Value, direction) : seen);
    }

    static int ReadAxis(InputAction back, InputAction on) => (InputSystem.GetKeyDown(on) ? 1 : 0) - (InputSystem.GetKeyDown(back) ? 1 : 0);

    /// <summary>Itself, if there is none on that side.</summary>
    MButton FindNeighbor(MButton from, Vector2 direction)
    {
        Box start = BoundsOf(from);
        return _buttons.Where(button => DistanceTo(BoundsOf(button)) >= 0).MinBy(button => DistanceWeight * DistanceTo(BoundsOf(button)) + LateralOffset(BoundsOf(button))) ?? from;

        float DistanceTo(Box place) => Vector2.Dot(place.Center - start.Center, direction) - Vector2.Dot(place.Size + start.Size, Vector2.Abs(direction)) / 2;

        float LateralOffset(Box place) => Math.Abs(Vector2.Dot(place.Center - start.Center, new(direction.Y, direction.X)));
    }

    static Box BoundsOf(MButton button) => Box.Around([button.Root.Object.ToWorld(button.Root.Rect.Low), button.Root.Object.ToWorld(button.Root.Rect.High)]);
}

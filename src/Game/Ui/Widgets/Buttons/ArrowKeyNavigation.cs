namespace Mirevale.Ui.Widgets.Buttons;

/// <summary>Lets players select a button in a list with the arrow keys. Space and Enter press the selected one.</summary>
public class ArrowKeyNavigation : Component
{
    const float DistanceWeight = 100;   // the distance matters far more than the sideways offset

    readonly List<MButton> _buttons = [];

    public MReactiveProperty<MButton?> SelectedButton { get; } = new(null);

    /// <summary>The direction of the arrow keys that were just pressed.</summary>
    public static Vector2 PressedDirection => new(ReadAxis(InputAction.Left, InputAction.Right), ReadAxis(InputAction.Down, InputAction.Up));

    /// <summary>Selects a button without scrolling the list.</summary>
    public void Select(MButton button)
    {
        if (button == SelectedButton.Value)
            return;
        if (SelectedButton.Value.Exists())
            SelectedButton.Value.RemoveKeys();
        button.WithSpaceAndEnter();
        SelectedButton.Value = button;
    }

    public void SelectAndReveal(MButton button)
    {
        Select(button);
        GetInParents<ScrollView>()!.ScrollIntoView(button.Object);
    }

    protected override void OnFrame()
    {
        Vector2 direction = PressedDirection;
        bool isConfirming = InputSystem.GetKeyDown(InputAction.Shoot) || InputSystem.GetKeyDown(InputAction.Confirm);
        if (direction == default && !isConfirming)
            return;
        _buttons.Clear();
        GetAllInChildren(_buttons);
        if (_buttons.Find(static button => button.CanBePressed()) is not { } firstVisible)   // null if a screen covers the list
            return;
        if (direction != default)
            SelectAndReveal(SelectedButton.Value.Exists() ? FindNeighbor(SelectedButton.Value, direction) : firstVisible);
        else if (SelectedButton.Value.Exists() && !SelectedButton.Value.CanBePressed())
            SelectAndReveal(SelectedButton.Value);   // scrolled out of view, where its keys don't work
    }

    static int ReadAxis(InputAction negative, InputAction positive) => (InputSystem.GetKeyDown(positive) ? 1 : 0) - (InputSystem.GetKeyDown(negative) ? 1 : 0);

    /// <summary>Returns the nearest button in this direction, or the current one if there is none.</summary>
    MButton FindNeighbor(MButton current, Vector2 direction)
    {
        Box currentBounds = GetBounds(current);
        return _buttons.Where(button => DistanceTo(GetBounds(button)) >= 0).MinBy(button => DistanceWeight * DistanceTo(GetBounds(button)) + LateralOffset(GetBounds(button))) ?? current;

        float DistanceTo(Box box) => Vector2.Dot(box.Center - currentBounds.Center, direction) - Vector2.Dot(box.Size + currentBounds.Size, Vector2.Abs(direction)) / 2;

        float LateralOffset(Box box) => Math.Abs(Vector2.Dot(box.Center - currentBounds.Center, new(direction.Y, direction.X)));
    }

    static Box GetBounds(MButton button) => Box.Around([button.Root.Object.ToWorld(button.Root.Rect.Low), button.Root.Object.ToWorld(button.Root.Rect.High)]);
}

namespace Mirevale.Ui.Widgets.Buttons;

/// <summary>Shows which key presses a button, and lights up while that key is held.</summary>
public class KeyCap : Component
{
    public InputAction Action;
    public UiGroup Group;
    public Image Background;
    public Label Text;
    public SceneObject Arrow;   // replaces the text for arrow keys; points right by default
    public SceneObject SpaceBar;   // shown before the word "Space"

    char? _keyLabel;

    protected override void OnEnabled()
    {
        Game.Localization.OnLanguageChanged.Add(Draw);
        Draw();
    }

    protected override void OnDisabled() => Game.Localization.OnLanguageChanged.Remove(Draw);

    /// <summary>Highlights the key while it is held and hides it while the player is typing.</summary>
    protected override void OnFrame()
    {
        Background.Color = InputSystem.GetKey(Action) ? Palette.Sun : Color.White;
        Group.Alpha = TextField.Focused == null ? 1 : 0;
        if (App.GetKeyLabel(InputSystem.GetBoundKey(Action)) != _keyLabel)   // the keyboard layout has changed
            Draw();
    }

    void Draw()
    {
        Key key = InputSystem.GetBoundKey(Action);
        float? direction = key switch { Key.Right => 0, Key.Up => 90, Key.Left => 180, Key.Down => 270, _ => null };
        (Arrow.Active, Arrow.LocalAngle) = (direction != null, direction ?? 0);
        Text.Object.Active = direction == null;
        SpaceBar.Active = key == Key.Space;
        (Text.Text, _keyLabel) = (InputSystem.GetKeyName(Action), App.GetKeyLabel(key));
    }
}

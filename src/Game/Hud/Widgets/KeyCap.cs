using Mirevale.Gameplay.Controls;

namespace Mirevale.Hud.Widgets;

/// <summary>Shows which key stands for a button, and lights up while that key is held.</summary>
public class KeyCap : Component
{
    public InputAction Action;
    public Image Ground;
    public Label Text;

    /// <summary>In place of the text, for the arrow keys. It is drawn pointing right.</summary>
    public SceneObject Arrow;

    protected override void OnEnabled()
    {
        Key key = InputSystem.KeyOf(Action);
        float? direction = key switch { Key.Right => 0, Key.Up => 90, Key.Left => 180, Key.Down => 270, _ => null };
        (Arrow.Active, Arrow.LocalAngle) = (direction != null, direction ?? 0);
        Text.Object.Active = direction == null;
        Text.Text = key == Key.Space ? MFormat.Localize("Key.Space") : $"{key}";
    }

    protected override void OnFrame() => Ground.Color = InputSystem.GetKey(Action) ? Paint.Sun : Color.White;
}

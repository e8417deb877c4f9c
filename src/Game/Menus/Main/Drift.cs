namespace Mirevale.Menus.Main;

/// <summary>Moves with the wind, and comes in again on the other side.</summary>
/// <param name="speed">In metres a second, to the right.</param>
/// <param name="width">Of its way, whose middle is its parent.</param>
public class Drift(float speed, float width) : Component
{
    protected override void OnFrame() =>
        Object.LocalPosition = Object.LocalPosition with { X = MathF.IEEERemainder(Object.LocalPosition.X + speed * Clock.Delta, width) };
}

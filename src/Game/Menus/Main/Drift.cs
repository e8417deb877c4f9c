namespace Mirevale.Menus.Main;

/// <summary>Moves an object sideways, like a cloud. When it leaves the area, it returns on the other side.</summary>
/// <param name="speed">In m/s. Positive speeds move it to the right.</param>
/// <param name="width">The width of the area, whose centre is the parent's position.</param>
public class Drift(float speed, float width) : Component
{
    protected override void OnFrame() =>
        Object.LocalPosition = Object.LocalPosition with { X = MathF.IEEERemainder(Object.LocalPosition.X + speed * Clock.Delta, width) };
}

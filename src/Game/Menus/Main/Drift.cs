namespace Mirevale.Menus.Main;

/// <summary>Makes an object drift sideways, like a cloud. When it leaves the area, it reappears on the other side.</summary>
/// <param name="speed">In m/s. Positive values move the object to the right.</param>
/// <param name="width">The width of the area, which is centred on the parent.</param>
public class Drift(float speed, float width) : Component
{
    protected override void OnFrame() =>
        Object.LocalPosition = Object.LocalPosition with { X = MathF.IEEERemainder(Object.LocalPosition.X + speed * Clock.Delta, width) };
}

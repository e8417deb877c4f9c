namespace Mirevale.Effects;

/// <summary>Swings around its pivot, like a reed or a wing.</summary>
/// <param name="degrees">To either side.</param>
/// <param name="seconds">There and back.</param>
public class Sway(float degrees, float seconds) : Component
{
    protected override void OnFrame() => Object.LocalAngle = degrees * (float)Math.Sin(Math.Tau * Clock.Now / seconds);
}

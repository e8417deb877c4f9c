namespace Mirevale.Effects;

/// <summary>Swings an object around its pivot, like reeds or a wing.</summary>
/// <param name="maxAngle">In degrees, to either side.</param>
/// <param name="period">The time for a full swing there and back, in seconds.</param>
public class Sway(float maxAngle, float period) : Component
{
    protected override void OnFrame() => Object.LocalAngle = maxAngle * (float)Math.Sin(Math.Tau * Clock.Now / period);
}

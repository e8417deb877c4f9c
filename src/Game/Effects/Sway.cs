namespace Mirevale.Effects;

/// <summary>Swings an object back and forth around its pivot, e.g. reeds or a wing.</summary>
/// <param name="maxAngle">The largest angle to either side, in degrees.</param>
/// <param name="period">The time for a full swing back and forth, in seconds.</param>
public class Sway(float maxAngle, float period) : Component
{
    protected override void OnFrame() => Object.LocalAngle = maxAngle * (float)Math.Sin(Math.Tau * Clock.Now / period);
}

namespace Mirevale.Menus.Campaign.Signs;

/// <summary>A light that swells and fades.</summary>
public class Breath : Component
{
    const float Amount = 0.06f;
    const double Time = 2;

    protected override void OnFrame() => Object.Scale = new(1 + Amount * (float)Math.Sin(Clock.RealNow % Time / Time * Math.Tau));
}

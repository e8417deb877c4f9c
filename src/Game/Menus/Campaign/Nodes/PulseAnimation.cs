namespace Mirevale.Menus.Campaign.Nodes;

public class PulseAnimation : Component
{
    const float ScaleAmount = 0.06f;
    const double Period = 2;   // seconds, real time

    protected override void OnFrame() => Object.Scale = new(1 + ScaleAmount * (float)Math.Sin(Clock.RealNow % Period / Period * Math.Tau));
}

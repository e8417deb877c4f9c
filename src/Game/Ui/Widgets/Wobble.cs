namespace Mirevale.Ui.Widgets;

/// <summary>Shakes something now and then, so that the player sees it.</summary>
public class Wobble : Component
{
    /// <summary>In real seconds, and in degrees.</summary>
    const float Interval = 2.2f, Duration = 0.5f, Angle = 3;

    double _next;

    protected override void OnEnabled() => _next = Clock.RealNow;

    protected override void OnFrame()
    {
        if (Clock.RealNow < _next)
            return;
        _next = Clock.RealNow + Interval;
        Tween.Complete(Object);
        Object.ShakeAngle(Angle, Duration);
    }
}

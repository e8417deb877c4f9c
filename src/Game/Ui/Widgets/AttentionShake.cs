namespace Mirevale.Ui.Widgets;

/// <summary>Shakes an object every few seconds to draw attention to it.</summary>
public class AttentionShake : Component
{
    const float Interval = 2.2f, Duration = 0.5f,   // seconds, real time
        Angle = 3;   // degrees

    double _nextShakeTime;

    protected override void OnEnabled() => _nextShakeTime = Clock.RealNow;

    protected override void OnFrame()
    {
        if (Clock.RealNow < _nextShakeTime)
            return;
        _nextShakeTime = Clock.RealNow + Interval;
        Tween.Complete(Object);
        Object.ShakeAngle(Angle, Duration);
    }
}

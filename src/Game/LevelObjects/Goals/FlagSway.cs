namespace Mirevale.LevelObjects.Goals;

/// <summary>Makes a flag's cloth sway in the wind.</summary>
public class FlagSway : Component
{
    const float HalfPeriod = 0.6f;   // seconds

    protected override void OnStarted()
    {
        Object.TweenAngle(4, HalfPeriod).With(Ease.InOutSine).Repeat(-1, backAndForth: true);
        Object.TweenScale(new(0.94f, 1.04f), HalfPeriod).With(Ease.InOutSine).Repeat(-1, backAndForth: true);
    }
}

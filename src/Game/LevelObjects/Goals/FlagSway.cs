namespace Mirevale.LevelObjects.Goals;

/// <summary>Lets a cloth move in the wind.</summary>
public class FlagSway : Component
{
    const float HalfTime = 0.6f;

    protected override void OnStarted()
    {
        Object.TweenAngle(4, HalfTime).With(Ease.InOutSine).Repeat(-1, backAndForth: true);
        Object.TweenScale(new(0.94f, 1.04f), HalfTime).With(Ease.InOutSine).Repeat(-1, backAndForth: true);
    }
}

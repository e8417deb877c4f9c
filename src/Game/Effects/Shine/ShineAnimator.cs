namespace Mirevale.Effects.Shine;

/// <summary>Lets a light run over something again and again. Times are real seconds.</summary>
public abstract class ShineAnimator : Component
{
    public float StartDelay, Delay, Duration;

    double _firstRun;

    /// <summary>It begins anew.</summary>
    public void SetStartDelay(float delay)
    {
        StartDelay = delay;
        OnEnabled();
    }

    /// <param name="position">From 0 to 1, where nothing is seen of it.</param>
    protected abstract void Show(float position);

    protected override void OnEnabled() => _firstRun = Clock.RealNow + StartDelay;

    protected override void OnFrame()
    {
        double since = Math.Max(0, Clock.RealNow - _firstRun);
        Show((float)Math.Min(1, since % (Duration + Delay) / Duration));
    }

    protected override void OnDisabled() => Show(0);
}

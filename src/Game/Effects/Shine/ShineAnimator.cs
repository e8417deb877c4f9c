namespace Mirevale.Effects.Shine;

/// <summary>Sweeps a shine across an object again and again. All times are in seconds (real time).</summary>
public abstract class ShineAnimator : Component
{
    public float StartDelay, Delay, Duration;

    double _firstStartTime;

    /// <summary>Sets the initial delay and restarts the animation.</summary>
    public void SetStartDelay(float delay)
    {
        StartDelay = delay;
        OnEnabled();
    }

    /// <param name="position">From 0 to 1. The shine is invisible at both ends.</param>
    protected abstract void Show(float position);

    protected override void OnEnabled() => _firstStartTime = Clock.RealNow + StartDelay;

    protected override void OnFrame()
    {
        double elapsed = Math.Max(0, Clock.RealNow - _firstStartTime);
        Show((float)Math.Min(1, elapsed % (Duration + Delay) / Duration));
    }

    protected override void OnDisabled() => Show(0);
}

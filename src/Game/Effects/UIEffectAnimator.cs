namespace Mirevale.Effects;

/// <summary>Lets a light run over its image again and again. Times are real seconds.</summary>
public class UIEffectAnimator : Component
{
    public UIEffect UIEffect;
    public float StartDelay, Delay, Duration;

    double _firstRun;

    /// <summary>It begins anew.</summary>
    public void SetStartDelay(float delay)
    {
        StartDelay = delay;
        OnEnabled();
    }

    protected override void OnEnabled() => _firstRun = Clock.RealNow + StartDelay;

    protected override void OnFrame()
    {
        double since = Math.Max(0, Clock.RealNow - _firstRun);
        UIEffect.Position = (float)Math.Min(1, since % (Duration + Delay) / Duration);
    }

    protected override void OnDisabled() => UIEffect.Position = 0;
}

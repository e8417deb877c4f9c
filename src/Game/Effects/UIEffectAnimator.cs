namespace Mirevale.Effects;

/// <summary>Lets a light run over its image again and again. Times are real seconds.</summary>
public class UIEffectAnimator : Component
{
    public UIEffect UIEffect;
    public float StartDelay, Delay, Duration;

    /// <summary>It begins anew.</summary>
    public void SetStartDelay(float delay)
    {
        StartDelay = delay;
        if (Enabled && Object.ActiveInScene)
            Begin();
    }

    protected override void OnEnabled() => Begin();

    protected override void OnDisabled() => Stop();

    void Begin()
    {
        Stop();
        Run(Steps());
    }

    void Stop()
    {
        StopRoutines();
        UIEffect.Position = 0;
    }

    IEnumerator<After> Steps()
    {
        yield return After.RealSeconds(StartDelay);
        while (true)
        {
            yield return After.Routine(Run(TimedTaskUtils.Lerp01(Duration, realtime: true, t => UIEffect.Position = t)));
            yield return After.RealSeconds(Delay);
        }
    }
}

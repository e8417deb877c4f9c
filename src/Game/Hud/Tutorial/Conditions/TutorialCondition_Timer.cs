namespace Mirevale.Hud.Tutorial.Conditions;

/// <summary>Met after a certain time, counted from when the level was loaded or the condition was last reset.</summary>
public class TutorialCondition_Timer : TutorialCondition
{
    public float Duration;   // seconds
    public bool IgnoreTimeScale;

    float _timer;

    public override void ResetCondition() => _timer = 0;

    public override bool Evaluate() => _timer >= Duration;

    protected override void OnFrame() => _timer += IgnoreTimeScale ? Clock.RealDelta : Clock.Delta;
}

namespace Mirevale.Hud.Tutorial.Conditions;

/// <summary>So much time has passed since the level was loaded, or since the last reset.</summary>
public class TutorialCondition_Timer : TutorialCondition
{
    /// <summary>In seconds.</summary>
    public float Duration;
    public bool IgnoreTimeScale;

    float _timer;

    public override void ResetCondition() => _timer = 0;

    public override bool Evaluate() => _timer >= Duration;

    protected override void OnFrame() => _timer += IgnoreTimeScale ? Clock.RealDelta : Clock.Delta;
}

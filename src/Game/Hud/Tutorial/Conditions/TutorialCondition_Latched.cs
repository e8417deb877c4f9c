namespace Mirevale.Hud.Tutorial.Conditions;

/// <summary>A condition that is met as soon as something has happened, and stays met until it's reset. The condition can be met long before its step starts.</summary>
public abstract class TutorialCondition_Latched : TutorialCondition
{
    bool _hasHappened;

    public override void ResetCondition() => _hasHappened = false;

    public override bool Evaluate() => _hasHappened;

    protected void Latch() => _hasHappened = true;
}

namespace Mirevale.Hud.Tutorial.Conditions;

/// <summary>Holds from the first time that something happens, also before anybody asks, until it is reset.</summary>
public abstract class TutorialCondition_Latched : TutorialCondition
{
    bool _hasHappened;

    public override void ResetCondition() => _hasHappened = false;

    public override bool Evaluate() => _hasHappened;

    protected void Latch() => _hasHappened = true;
}

namespace Mirevale.Hud.Tutorial.Conditions;

/// <summary>The player has been through these steps. One that can be repeated is never done with.</summary>
public class TutorialCondition_CompleteSteps : TutorialCondition
{
    public List<TutorialStep> Steps = [];

    public override bool Evaluate() => Steps.TrueForAll(static step => step.State == TutorialStepState.Completed);
}

namespace Mirevale.Hud.Tutorial.Conditions;

/// <summary>Met once the player has completed all of these steps. Repeatable steps never count as completed.</summary>
public class TutorialCondition_CompleteSteps : TutorialCondition
{
    public List<TutorialStep> Steps = [];

    public override bool Evaluate() => Steps.TrueForAll(static step => step.State == TutorialStepState.Completed);
}

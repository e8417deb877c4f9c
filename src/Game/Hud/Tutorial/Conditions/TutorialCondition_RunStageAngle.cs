using Mirevale.Gameplay.Stages.Run;

namespace Mirevale.Hud.Tutorial.Conditions;

/// <summary>Where the arrow of a run-up points, in degrees.</summary>
public class TutorialCondition_RunStageAngle : TutorialCondition
{
    public CompareOperation Operation;
    public float Value;
    public RunStageController? Stage;

    public override bool Evaluate() => MUtils.Operation(Stage!.JumpAngle, Value, Operation);
}

using Mirevale.Gameplay.Stages.Run;

namespace Mirevale.Hud.Tutorial.Conditions;

/// <summary>Compares the angle of a run-up's aiming arrow with a value in degrees.</summary>
public class TutorialCondition_RunStageAngle : TutorialCondition
{
    public CompareOperation Operation;
    public float Value;
    public RunStageController? Stage;

    public override bool Evaluate() => MUtils.Operation(Stage!.JumpAngle, Value, Operation);
}

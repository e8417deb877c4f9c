using Mirevale.Gameplay.Stages.Run;

namespace Mirevale.Hud.Tutorial.Conditions;

/// <summary>Compares the speed of the last run-up, from 0 to 1, with a value.</summary>
public class TutorialCondition_RunStageSpeed : TutorialCondition
{
    public CompareOperation Operation;
    public float Value;
    public RunStageController? Stage;

    public override bool Evaluate() => MUtils.Operation(Stage!.SpeedPercent, Value, Operation);
}

using Mirevale.Gameplay.Stages;

namespace Mirevale.Hud.Tutorial.Conditions;

public class TutorialCondition_StageState : TutorialCondition
{
    public StageState TargetState;
    public StageController? Stage;

    public override bool Evaluate() => Stage!.State.Value == TargetState;
}

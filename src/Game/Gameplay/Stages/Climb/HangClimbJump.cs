using Mirevale.Gameplay.Stages.Jump;

namespace Mirevale.Gameplay.Stages.Climb;

public class HangClimbJump : HangClimbLedge<JumpStageController>
{
    protected override SceneObject StagePoint => targetStage!.playerInitializationPoint;
}

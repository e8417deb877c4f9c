using Mirevale.Gameplay.Stages.Run;

namespace Mirevale.Gameplay.Stages.Climb;

public class HangClimbStand : HangClimbLedge<RunStageController>
{
    protected override SceneObject StagePoint => targetStage!.playerInitializationPoint;
}

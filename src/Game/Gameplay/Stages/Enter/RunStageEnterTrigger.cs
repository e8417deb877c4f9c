using Mirevale.Gameplay.Stages.Run;

namespace Mirevale.Gameplay.Stages.Enter;

public class RunStageEnterTrigger : StageEnterTrigger<RunStageController>
{
    protected override (float Delay, float Lerp) Timing => (0.2f, 0.3f);

    protected override bool CanTake(SController player) => base.CanTake(player) && !player.physicsController.isGrabbing;
}

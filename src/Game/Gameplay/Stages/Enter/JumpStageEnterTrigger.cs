using Mirevale.Gameplay.Stages.Jump;

namespace Mirevale.Gameplay.Stages.Enter;

public class JumpStageEnterTrigger : StageEnterTrigger<JumpStageController>
{
    protected override (float Delay, float Lerp) Timing => (0.75f, 0.5f);
}

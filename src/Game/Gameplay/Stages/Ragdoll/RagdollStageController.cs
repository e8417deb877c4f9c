using Mirevale.Hud.Stages.Ragdoll;

namespace Mirevale.Gameplay.Stages.Ragdoll;

[NotBuilt]
public class RagdollStageController : StageController<RagdollStageController, StageScreen_Ragdoll>
{
    public override StageType Type => StageType.Ragdoll;
}

using Mirevale.Gameplay.Stages.Ragdoll;

namespace Mirevale.Hud.Stages.Ragdoll;

[NotBuilt]
public class StageScreen_Ragdoll : StageControlScreen<RagdollStageController>;

using Mirevale.Gameplay.Stages.Ragdoll;

namespace Mirevale.Hud.Stages.Ragdoll;

/// <summary>The controls for stages that drop the figure as a ragdoll. They only have a start button.</summary>
public class StageScreen_Ragdoll : WaitingStageScreen<RagdollStageController>;

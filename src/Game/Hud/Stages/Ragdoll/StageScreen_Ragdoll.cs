using Mirevale.Gameplay.Stages.Ragdoll;

namespace Mirevale.Hud.Stages.Ragdoll;

/// <summary>The controls for stages that drop the figure as a ragdoll. There's only a start button.</summary>
public class StageScreen_Ragdoll : WaitingStageScreen<RagdollStageController>;

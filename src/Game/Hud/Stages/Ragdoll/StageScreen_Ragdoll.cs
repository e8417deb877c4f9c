using Mirevale.Gameplay.Stages.Ragdoll;

namespace Mirevale.Hud.Stages.Ragdoll;

/// <summary>Nothing to steer: once he has started, the figure is free.</summary>
public class StageScreen_Ragdoll : WaitingStageScreen<RagdollStageController>;

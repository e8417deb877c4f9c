using Mirevale.Gameplay.Stages.Ragdoll;

namespace Mirevale.Hud.Stages.Ragdoll;

/// <summary>Nothing to press: the figure is free at once.</summary>
public class StageScreen_Ragdoll : StageControlScreen<RagdollStageController>;

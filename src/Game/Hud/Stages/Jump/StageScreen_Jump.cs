using Mirevale.Gameplay.Stages.Jump;

namespace Mirevale.Hud.Stages.Jump;

[NotBuilt]
public class StageScreen_Jump : StageControlScreen<JumpStageController>;

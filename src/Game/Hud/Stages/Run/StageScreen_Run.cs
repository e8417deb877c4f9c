using Mirevale.Gameplay.Stages.Run;

namespace Mirevale.Hud.Stages.Run;

[NotBuilt]
public class StageScreen_Run : StageControlScreen<RunStageController>;

using Mirevale.Gameplay.Stages.Ladder;

namespace Mirevale.Hud.Stages.Ladder;

[NotBuilt]
public class StageScreen_Ladder : StageControlScreen<LadderStageController>;

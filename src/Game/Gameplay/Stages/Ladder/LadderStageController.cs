using Mirevale.Hud.Stages.Ladder;

namespace Mirevale.Gameplay.Stages.Ladder;

[NotBuilt]
public class LadderStageController : StageController<LadderStageController, StageScreen_Ladder>
{
    public override StageType Type => StageType.Ladder;
}

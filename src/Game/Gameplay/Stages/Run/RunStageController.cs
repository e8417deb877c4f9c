using Mirevale.Gameplay.Roles;
using Mirevale.Hud.Stages.Run;

namespace Mirevale.Gameplay.Stages.Run;

[NotBuilt]
public class RunStageController : StageController<RunStageController, StageScreen_Run>
{
    /// <summary>Where the figure's hip is while it waits. Its right is the way ahead.</summary>
    public SceneObject playerInitializationPoint;

    public override StageType Type => StageType.Run;

    protected override void OnStickAdded()
    {
        base.OnStickAdded();
        SPlayer.instance.stageHandler.InitializeRunStage(this);
    }
}

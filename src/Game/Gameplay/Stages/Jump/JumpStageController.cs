using Mirevale.Gameplay.Roles;
using Mirevale.Hud.Stages.Jump;

namespace Mirevale.Gameplay.Stages.Jump;

[NotBuilt]
public class JumpStageController : StageController<JumpStageController, StageScreen_Jump>
{
    /// <summary>Where the figure's hip is while it waits. Its right is the way ahead.</summary>
    public SceneObject playerInitializationPoint;

    public override StageType Type => StageType.Jump;

    protected override void OnStickAdded()
    {
        base.OnStickAdded();
        SPlayer.instance.stageHandler.InitializeJumpStage(this);
    }
}

using Mirevale.Gameplay.Roles;

namespace Mirevale.Gameplay.Stages.Climb;

/// <summary>The edge of the ground on which a stage is.</summary>
public abstract class HangClimbLedge<TStage> : HangClimb<TStage> where TStage : StageController
{
    const float BlendTime = 1;

    /// <summary>Where the hip is of a figure that hangs on the edge.</summary>
    public SceneObject animationAnchorPoint;

    protected abstract SceneObject StagePoint { get; }

    protected override void PlayTransition(SController figure)
    {
        SceneObject skeleton = figure.animationController.animationObjectTransform;
        (skeleton.Position, skeleton.Angle) = (animationAnchorPoint.Position, Geometry.AngleOf(StagePoint.Right));
        figure.animationController.animationCallbacks.OnHangToRunAnimation = () => Enter(targetStage!);
        SPlayer.instance.stageHandler.BlendIntoClip("hang_to_run", BlendTime);
    }
}

using Mirevale.Gameplay.Roles;

namespace Mirevale.Gameplay.Stages.Climb;

/// <summary>A ledge that leads up to a stage.</summary>
public abstract class HangClimbLedge<TStage> : HangClimb<TStage> where TStage : StageController
{
    const float BlendTime = 1;

    /// <summary>The hip position of a figure hanging from the ledge.</summary>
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

using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages.Jump;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Stick.Animation;

namespace Mirevale.Gameplay.Stages.Ladder;

/// <summary>Handles leaving the ladder without jumping, either to another stage or to hang next to it.</summary>
public partial class LadderStageController
{
    const float BlendTime = 1;

    /// <summary>The handle a hanging figure holds on to.</summary>
    public Template ladderGrabUnit;

    /// <summary>The body the handle is attached to. If null, the handle stays in place.</summary>
    public Body? attachRigidbody;

    /// <summary>How far to the left of the hands the handle appears, in metres.</summary>
    public float hangUnitPerpendicularOffset = 0.25f;

    /// <summary>Makes the figure slip off the ladder and hang by its hands.</summary>
    [SceneCall]
    public void Hang()
    {
        if (State.Value == StageState.None)
            return;
        Stick!.LadderForcedDrop(playerVelocity);
        SpawnGrabUnits(Stick);
        Stick.physicsController.StepGrab();
    }

    [SceneCall]
    public void GoToNextJumpStage(JumpStageController stage) => BlendToStage(stage, "standing_idle", stage.playerInitializationPoint.Position, stage.GetStageRotation());

    [SceneCall]
    public void GoToNextRunStage(RunStageController stage) => BlendToStage(stage, "standing_idle", stage.playerInitializationPoint.Position, stage.GetStageRotation());

    [SceneCall]
    public void GoToNextLadderStage(LadderStageController stage) => BlendToStage(stage, "climb_ladder_0", stage.GetPlayerLadderPoint(0), stage.GetLadderRotation());

    void SpawnGrabUnits(SController figure)
    {
        SceneObject grabUnit = ladderGrabUnit.Create();
        grabUnit.Position = figure.physicsController.GetMiddleGrabPoint() + Geometry.Direction(GetLadderRotation() + 180) * hangUnitPerpendicularOffset;
        if (attachRigidbody.Exists())
            grabUnit.Add(new WeldJoint { OtherBody = attachRigidbody });
        else
            grabUnit.Get<Body>()!.Kinematic = true;
    }

    /// <summary>Takes the figure off the ladder and blends its pose into the next stage's clip.</summary>
    void BlendToStage(StageController stage, string clip, Vector2 position, float angle)
    {
        if (State.Value == StageState.None)
            return;
        SController figure = Stick!;
        SAController pose = figure.lerpController.DuplicateAnimationController();
        RemoveStick();
        SUtils.AlignPhysicsToAnimation(figure.physicsController, pose, figure.activeAnimation.pToAConvertions, resetVelocity: true);
        pose.Object.Destroy();
        SceneObject skeleton = figure.animationController.animationObjectTransform;
        (skeleton.Position, skeleton.Angle) = (position, angle);
        SPlayer.instance.stageHandler.BlendIntoClip(clip, BlendTime, () => LevelController.instance.InitializeStage(stage));
    }

    void GoToNextStage(StageController stage)
    {
        RemoveStick();
        LevelController.instance.InitializeStage(stage);
    }
}

using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages.Jump;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Stick.Animation;

namespace Mirevale.Gameplay.Stages.Ladder;

/// <summary>Other ways off the ladder than a jump: on to another stage, or hanging beside it.</summary>
public partial class LadderStageController
{
    const float BlendTime = 1;

    /// <summary>What the hands of a hanging figure hold.</summary>
    public Template ladderGrabUnit;

    /// <summary>What the hands hold moves with this body, if there is one.</summary>
    public Body? attachRigidbody;

    /// <summary>How far left of the hands that is put.</summary>
    public float hangUnitPerpendicularOffset = 0.25f;

    /// <summary>The figure loses its footing and hangs on by its hands.</summary>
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
        SceneObject unit = ladderGrabUnit.Create();
        unit.Position = figure.physicsController.GetMiddleGrabPoint() + Geometry.Direction(GetLadderRotation() + 180) * hangUnitPerpendicularOffset;
        if (attachRigidbody.Exists())
            unit.Add(new WeldJoint { OtherBody = attachRigidbody });
        else
            unit.Get<Body>()!.Kinematic = true;
    }

    /// <summary>The figure leaves the ladder in the pose it has, and enters the other stage in that of the clip.</summary>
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

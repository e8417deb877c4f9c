using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Stages.Jump;
using Mirevale.Gameplay.Stages.Ladder;
using Mirevale.Gameplay.Stages.Ragdoll;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Stick.Animation;

namespace Mirevale.Gameplay.Stages;

/// <summary>Puts the player's figure on a stage, in the right waiting pose.</summary>
public class SStageHandler : Component
{
    public SController controller;

    /// <summary>Whether the camera cuts to the stage instead of gliding there. Only true for the first stage.</summary>
    public bool TeleportOnStart => LevelController.instance.IsFirstStageThisRound;

    public void InitializeRunStage(RunStageController stage) => PlaceAt(stage.playerInitializationPoint, controller.animationController.PlayRunIdleAnimation);

    public void InitializeJumpStage(JumpStageController stage) => PlaceAt(stage.playerInitializationPoint, controller.animationController.PlayJumpIdleAnimation);

    public void InitializeLadderStage(LadderStageController stage)
    {
        SAController skeleton = controller.animationController;
        ShowSkeleton();
        skeleton.PlayLadderClimbAnimation();
        (skeleton.animationObjectTransform.Position, skeleton.animationObjectTransform.Angle) = (stage.GetPlayerLadderPoint(stage.ladderClimbProgress / stage.maxLadderClimbProgress), stage.GetLadderRotation());
        CameraFollow.inst!.TrackSLimbsHolder(skeleton, TeleportOnStart, "spine0");
    }

    /// <summary>Gives the player the same pose as the stage's own figure.</summary>
    public void InitializeRagdollStage(RagdollStageController stage)
    {
        SAController skeleton = controller.animationController;
        ShowSkeleton(stage.Rig.Orientation);
        controller.ikController.ActivateIK(false, SOrientation.none);
        skeleton.EnableAnimator(false);
        SUtils.AlignAnimatoinToAnimation(stage.Rig.animationController, skeleton);
        CameraFollow.inst!.TrackSLimbsHolder(skeleton, TeleportOnStart, "spine0");
    }

    /// <summary>Blends the ragdoll into a clip's pose, then plays the clip. Cancelled if anything else moves the figure in the meantime.</summary>
    public void BlendIntoClip(string clip, float seconds, Action? onArrived = null, float phase = 0)
    {
        SAController skeleton = controller.animationController;
        controller.SetOrientation(SOrientation.right);
        skeleton.HoldPose(clip, phase);
        controller.ShowSPhysicsObjectGraphics(true);
        controller.ShowSAnimationObjectGraphics(false);
        controller.lerpController.LerpPhysicsToAnimationIK(controller, () =>
        {
            controller.ShowSPhysicsObjectGraphics(false);
            controller.ShowSAnimationObjectGraphics(true);
            skeleton.anim.Speed = 1;
            CameraFollow.inst!.TrackSLimbsHolder(skeleton, instantTeleport: false, "spine0");
            onArrived?.Invoke();
        }, new() { lerpTime = seconds });
    }

    void PlaceAt(SceneObject point, Action playIdle)
    {
        SceneObject skeleton = controller.animationController.animationObjectTransform;
        ShowSkeleton();
        (skeleton.Position, skeleton.Angle) = (point.Position, point.Angle);
        playIdle();
        controller.lerpController.LerpPhysicsToAnimation(controller, callback: null);
        this.WaitFrames(() => CameraFollow.inst!.TrackSLimbsHolder(controller.animationController, TeleportOnStart, "spine0"), 1);
    }

    void ShowSkeleton(SOrientation side = SOrientation.right)
    {
        controller.SetOrientation(side);
        controller.SetState(SCState.animation);
        controller.EnableSPhysicsObject(false);
        controller.ShowSAnimationObjectGraphics(true);
    }
}

using Mirevale.Gameplay.Stages.Jump;
using Mirevale.Gameplay.Stages.Ladder;
using Mirevale.Gameplay.Stages.Run;
using Mirevale.Gameplay.View;
using Mirevale.Stick.Core;

namespace Mirevale.Gameplay.Stages;

/// <summary>Puts the player's figure on a stage, in the pose in which it waits there.</summary>
[NotBuilt]
public class SStageHandler : Component
{
    public SController controller;

    /// <summary>The camera is there at once, as long as nobody has seen another place.</summary>
    public bool TeleportOnStart => LevelController.instance.IsFirstStageThisRound;

    public void InitializeRunStage(RunStageController stage) => StandAt(stage.playerInitializationPoint, controller.animationController.PlayRunIdleAnimation);

    public void InitializeJumpStage(JumpStageController stage) => StandAt(stage.playerInitializationPoint, controller.animationController.PlayJumpIdleAnimation);

    public void InitializeLadderStage(LadderStageController stage)
    {
    }

    void StandAt(SceneObject place, Action playIdle)
    {
        SceneObject skeleton = controller.animationController.animationObjectTransform;
        controller.SetState(SCState.animation);
        skeleton.Angle = place.Angle;
        controller.EnableSPhysicsObject(false);
        controller.ShowSAnimationObjectGraphics(true);
        controller.lerpController.LerpPhysicsToAnimation(controller, callback: null);
        this.WaitFrames(() =>
        {
            playIdle();
            skeleton.Position = place.Position;
            CameraFollow.inst!.TrackSLimbsHolder(controller.animationController, TeleportOnStart, "spine0");
        }, 1);
    }
}

using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud.Stages.Ragdoll;
using Mirevale.Stick.Animation;

namespace Mirevale.Gameplay.Stages.Ragdoll;

/// <summary>Drops the player in the same position and pose as another figure.</summary>
public class RagdollStageController : WaitingStageController<RagdollStageController, StageScreen_Ragdoll>, IValidatable
{
    /// <summary>The figure to copy. Hidden during play.</summary>
    public SController Rig;
    public SO_StickPose Pose;

    public override StageType Type => StageType.Ragdoll;

    public override void Init()
    {
        base.Init();
        Rig.ShowSAnimationObjectGraphics(false);
    }

    /// <summary>Shows the figure in its pose as a preview until the level starts.</summary>
    protected override void OnCreated()
    {
        Rig.InitializeWithSettings(new() { ownerType = StickmanOwnerType.Dummy, orientation = Rig.Orientation });
        Rig.animationController.EnableAnimator(false);
        Rig.activeAnimation.SetPose(Pose.Pose);
        Rig.EnableSPhysicsObject(false);
    }

    IEnumerable<string> IValidatable.Validate() => Rig.Get<SEnemy>() != null || Rig.Get<SAlly>() != null ? ["Rig must not be an enemy or ally."] : [];

    protected override void OnStickAdded()
    {
        base.OnStickAdded();
        SPlayer.instance.stageHandler.InitializeRagdollStage(this);
        AwaitStart();
    }

    protected override void Begin() => this.WaitFrames(Drop, 1);

    void Drop()
    {
        if (State.Value != StageState.BeforeStart)
            return;
        State.Value = StageState.AfterStart;
        Stick!.CopyToRigAndRagdoll(Rig);
        CameraFollow.inst!.TrackSLimbsHolder(Stick.physicsController, LevelController.instance.IsFirstStageThisRound, "spine0");
        RemoveStick();
    }
}

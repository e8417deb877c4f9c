using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.View;
using Mirevale.Stick.Core.Ragdoll;

namespace Mirevale.Stick.Core;

/// <summary>How the figure jumps, drops, turns and shows its stunts.</summary>
public partial class SController
{
    const string Stretched = "stunt_stretch_0";

    JumpArgs _cachedJumpArgs = new();

    /// <summary>−1, 0 or 1: how the player turns the figure.</summary>
    public int torqueInput { get; private set; }

    /// <summary>Given the name of the stunt.</summary>
    public event Action<string>? OnStuntPlayed;

    public void SetTorqueInput(int dir) => torqueInput = dir;

    /// <summary>Turns the figure as strongly as it can where it is; 1 is clockwise.</summary>
    public void ApplyTorque(int direction) => physicsController.ApplyControllTorque(direction,
        physicsController.isGrabbing ? ControllTorqueType.hanging : physicsController.isGrounded ? ControllTorqueType.ground : ControllTorqueType.air);

    /// <summary>The jump itself comes at the end of the take-off.</summary>
    public void PerformJump(JumpArgs args)
    {
        _cachedJumpArgs = args;
        animationController.PlayJumpAnimation(args.angleIsGlobal ? args.jumpAngle : Utils.ClampAngle360(args.jumpAngle - args.stageRotation));
    }

    /// <summary>The last moment of the take-off: from here on the figure flies.</summary>
    public void PerformJumpCallback()
    {
        BecomeRagdoll();
        PlayStuntHard(Stretched);
        physicsController.AlignToAnimation(this);
        physicsController.AddJumpForce(_cachedJumpArgs);
        FollowWithCamera(physicsController);
        LeaveStage();
    }

    public void PerformRunJump(RunJumpArgs args)
    {
        BecomeRagdoll();
        PlayStunt(Stretched, 0.2f);
        physicsController.AlignToAnimation(this);
        physicsController.AddRunJumpForce(args);
        LeaveStage();
    }

    public void PerformLadderJump(JumpArgs args)
    {
        BecomeRagdoll();
        PlayStuntHard(Stretched);
        physicsController.AlignToAnimation(this);
        physicsController.AddLadderJumpForce(args);
        LeaveLadder();
    }

    /// <summary>Falls off the ladder, as fast as it climbed.</summary>
    public void LadderForcedDrop(Vector2 ladderVelocity)
    {
        BecomeRagdoll();
        physicsController.AlignToAnimation(this);
        PlayStunt(Stretched, 0.2f);
        physicsController.AddLadderJumpForce(ladderVelocity);
        LeaveLadder();
    }

    /// <summary>How fast the figure climbs; negative is down.</summary>
    public void LadderClimbInput(float input)
    {
        ikController.ActivateIK(true, Orientation);
        animationController.anim.Set("LadderClimbSpeed", input);
        FollowWithCamera(animationController);
    }

    /// <summary>Falls from where another figure is, and keeps its pose.</summary>
    public void CopyToRigAndRagdoll(SController rig)
    {
        SetOrientation(rig.Orientation);
        BecomeRagdoll();
        ikController.ActivateIK(false, SOrientation.none);
        physicsController.AlignToAnimation(rig);
        animationController.EnableAnimator(false);
        animationController.LoadAnimationState(rig.animationController.GetCurrentAnimationState());
        activeAnimation.StepAnimation();
        OnExitStage();
    }

    /// <summary>Only a ragdoll plays a stunt: it strives for the pose.</summary>
    public void PlayStunt(string name, float transitionTime)
    {
        if (State.Value != SCState.physics)
            return;
        animationController.PlayStunt(name, transitionTime);
        OnStuntPlayed?.Invoke(name);
    }

    public void PlayStuntHard(string name) => animationController.PlayStunt(name);

    /// <summary>A stage takes the figure over, and draws it where it puts it.</summary>
    public void OnEnterStage() => physicsController.EnableInterpolation(false);

    /// <summary>From here on it is drawn between two steps of physics.</summary>
    public void OnExitStage() => physicsController.EnableInterpolation(true);

    void LeaveStage()
    {
        PlayJumpSound();
        OnExitStage();
    }

    void LeaveLadder()
    {
        animationController.Object.Angle = 0;
        animationController.anim.Set("LadderClimbSpeed", 1);
        FollowWithCamera(physicsController);
        LeaveStage();
    }

    void FollowWithCamera(ISLimbsHolder body)
    {
        if (IsPlayer && CameraFollow.hasInstanceSafe)
            CameraFollow.inst!.TrackSLimbsHolder(body, instantTeleport: false, "spine0");
    }
}

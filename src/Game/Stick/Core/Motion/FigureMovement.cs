namespace Mirevale.Stick.Core.Motion;

/// <summary>How the figure jumps, drops, turns and shows its stunts.</summary>
public class FigureMovement : FigureComponent
{
    /// <summary>How it flies unless it shows something else.</summary>
    internal const string StretchedClip = "stunt_stretch_0";

    /// <summary>How it walks, and how it stands.</summary>
    internal const string WalkClip = "Ragdoll_Run_0", StandClip = "standing_idle";

    JumpArgs _cachedJumpArgs = new();

    /// <summary>−1, 0 or 1: how the player turns the figure.</summary>
    public int torqueInput { get; private set; }

    /// <summary>Given the name of the stunt.</summary>
    public event Action<string>? OnStuntPlayed;

    /// <summary>It has thrown itself off the ground.</summary>
    public event Action? OnTakeOff;

    /// <summary>The body that the figure moves with from here on.</summary>
    public event Action<ISLimbsHolder>? OnLeadingBodyChanged;

    public void SetTorqueInput(int dir) => torqueInput = dir;

    /// <summary>Turns the figure as strongly as it can where it is; 1 is clockwise.</summary>
    public void ApplyTorque(int direction) => Ragdoll.ApplyControllTorque(direction,
        Ragdoll.isHanging ? ControllTorqueType.hanging : Ragdoll.isGrounded ? ControllTorqueType.ground : ControllTorqueType.air);

    /// <summary>The jump itself comes at the end of the take-off.</summary>
    public void PerformJump(JumpArgs args)
    {
        _cachedJumpArgs = args;
        Skeleton.PlayJumpAnimation(args.angleIsGlobal ? args.jumpAngle : Utils.ClampAngle360(args.jumpAngle - args.stageRotation));
    }

    /// <summary>The last moment of the take-off: from here on the figure flies.</summary>
    public void PerformJumpCallback()
    {
        Figure.SwitchToRagdoll();
        PlayStuntHard(StretchedClip);
        Ragdoll.AlignToAnimation(Figure);
        Ragdoll.AddJumpForce(_cachedJumpArgs);
        SetLeadingBody(Ragdoll);
        LeaveStage();
        OnTakeOff?.Invoke();
    }

    public void PerformRunJump(RunJumpArgs args)
    {
        Figure.SwitchToRagdoll();
        PlayStunt(StretchedClip, 0.2f);
        Ragdoll.AlignToAnimation(Figure);
        Ragdoll.AddRunJumpForce(args);
        LeaveStage();
        OnTakeOff?.Invoke();
    }

    public void PerformLadderJump(JumpArgs args)
    {
        Figure.SwitchToRagdoll();
        PlayStuntHard(StretchedClip);
        Ragdoll.AlignToAnimation(Figure);
        Ragdoll.AddLadderJumpForce(args);
        LeaveLadder();
    }

    /// <summary>Falls off the ladder, as fast as it climbed.</summary>
    public void LadderForcedDrop(Vector2 ladderVelocity)
    {
        Figure.SwitchToRagdoll();
        Ragdoll.AlignToAnimation(Figure);
        PlayStunt(StretchedClip, 0.2f);
        Ragdoll.AddLadderJumpForce(ladderVelocity);
        LeaveLadder();
    }

    /// <summary>How fast the figure climbs; negative is down.</summary>
    public void LadderClimbInput(float input)
    {
        Figure.ikController.ActivateIK(true, Figure.Orientation);
        Skeleton.anim.Set("LadderClimbSpeed", input);
        SetLeadingBody(Skeleton);
    }

    /// <summary>Falls from where another figure is, and keeps its pose.</summary>
    public void CopyToRigAndRagdoll(SController rig)
    {
        Figure.SetOrientation(rig.Orientation);
        Figure.SwitchToRagdoll();
        Ragdoll.AlignToAnimation(rig);
        HoldPose(rig);
    }

    /// <summary>Rides on as another figure is posed, or as it is posed itself.</summary>
    public void CopyToVehicle(SController rig)
    {
        Figure.SwitchToRagdoll();
        HoldPose(rig);
    }

    /// <summary>Only a ragdoll plays a stunt: it strives for the pose.</summary>
    public void PlayStunt(string name, float transitionTime)
    {
        if (Figure.State.Value != SCState.physics)
            return;
        Skeleton.PlayStunt(name, transitionTime);
        OnStuntPlayed?.Invoke(name);
    }

    /// <summary>Whoever rides or aims keeps his pose until he lets go.</summary>
    public void PlayStuntHard(string name)
    {
        if (Figure.IsMountedOnVehicle || Figure.State.Value == SCState.shoot_mode)
            Skeleton.anim.Play(name);
        else
            Skeleton.PlayStunt(name);
    }

    /// <summary>Gets up and stays on its legs, which follow the clip. It leans forwards by so many degrees.</summary>
    public void Walk(string clip = WalkClip, float lean = 10)
    {
        Ragdoll.SetStabilizationLimbsJoints(lean * SUtils.ToInt(Figure.Orientation), spring: 1000, damper: 0.2f, maxForce: null);
        PlayStuntHard(clip);
        Figure.RagdollState.Value = StickRagdollState.Walk;
    }

    /// <summary>Lets itself fall.</summary>
    public void GoLimp()
    {
        Figure.RagdollState.Value = StickRagdollState.Ragdoll;
        Ragdoll.SetStabilizationLimbsJoints(angle: 0, spring: 0, damper: 0, maxForce: null);
        Ragdoll.SetConfigrableJointsToAnimation(spring: 0, damper: 0, maxForce: null);
    }

    /// <summary>A stage takes the figure over, and draws it where it puts it.</summary>
    public void OnEnterStage() => Ragdoll.EnableInterpolation(false);

    /// <summary>From here on it is drawn between two steps of physics.</summary>
    public void OnExitStage() => Ragdoll.EnableInterpolation(true);

    /// <summary>Holds the pose that the other one has.</summary>
    void HoldPose(SController rig)
    {
        Figure.ikController.ActivateIK(false, SOrientation.none);
        Skeleton.EnableAnimator(false);
        Skeleton.LoadAnimationState(rig.animationController.GetCurrentAnimationState());
        Figure.activeAnimation.StepAnimation();
        OnExitStage();
    }

    void LeaveStage()
    {
        Figure.PlayJumpSound();
        OnExitStage();
    }

    void LeaveLadder()
    {
        Skeleton.Object.Angle = 0;
        Skeleton.anim.Set("LadderClimbSpeed", 1);
        SetLeadingBody(Ragdoll);
        LeaveStage();
    }

    void SetLeadingBody(ISLimbsHolder body) => OnLeadingBodyChanged?.Invoke(body);
}

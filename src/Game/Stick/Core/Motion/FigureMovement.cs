namespace Mirevale.Stick.Core.Motion;

/// <summary>Makes the figure jump, fall, walk, rotate and perform stunts.</summary>
public class FigureMovement : FigureComponent
{
    internal const string StretchedClip = "stunt_stretch_0";   // the default pose in flight
    internal const string WalkClip = "Ragdoll_Run_0", StandClip = "standing_idle";

    JumpArgs _cachedJumpArgs = new();

    /// <summary>The player's input for rotating the figure: −1, 0 or 1, where 1 is clockwise.</summary>
    public int torqueInput { get; private set; }

    /// <summary>Raised with the stunt's name.</summary>
    public event Action<string>? OnStuntPlayed;

    /// <summary>Raised when the figure jumps off the ground.</summary>
    public event Action? OnTakeOff;

    /// <summary>Raised after a standing jump and on ladders, with the body now in use. The camera follows this body.</summary>
    public event Action<ISLimbsHolder>? OnActiveBodyChanged;

    public void SetTorqueInput(int direction) => torqueInput = direction;

    /// <summary>Rotates the figure: clockwise if `direction` is 1, counter-clockwise if it's −1. The torque depends on whether the figure is in the air, on the ground or hanging.</summary>
    public void ApplyTorque(int direction) => Ragdoll.ApplyControllTorque(direction,
        Ragdoll.isHanging ? ControllTorqueType.hanging : Ragdoll.isGrounded ? ControllTorqueType.ground : ControllTorqueType.air);

    /// <summary>Starts the take-off animation, which ends with the jump itself.</summary>
    public void PerformJump(JumpArgs args)
    {
        _cachedJumpArgs = args;
        Skeleton.PlayJumpAnimation(args.angleIsGlobal ? args.jumpAngle : Utils.ClampAngle360(args.jumpAngle - args.stageRotation));
    }

    /// <summary>Launches the figure as a ragdoll at the end of the take-off.</summary>
    public void PerformJumpCallback()
    {
        Figure.SwitchToRagdoll();
        PlayStuntHard(StretchedClip);
        Ragdoll.AlignToAnimation(Figure);
        Ragdoll.AddJumpForce(_cachedJumpArgs);
        NotifyBodyChanged(Ragdoll);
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

    /// <summary>Makes the figure fall off a ladder at its current climbing speed.</summary>
    public void LadderForcedDrop(Vector2 ladderVelocity)
    {
        Figure.SwitchToRagdoll();
        Ragdoll.AlignToAnimation(Figure);
        PlayStunt(StretchedClip, 0.2f);
        Ragdoll.AddLadderJumpForce(ladderVelocity);
        LeaveLadder();
    }

    /// <summary>Sets the climbing speed. Negative values climb down.</summary>
    public void LadderClimbInput(float input)
    {
        Figure.ikController.ActivateIK(true, Figure.Orientation);
        Skeleton.anim.Set("LadderClimbSpeed", input);
        NotifyBodyChanged(Skeleton);
    }

    /// <summary>Turns the figure into a ragdoll with the position and pose of another figure.</summary>
    public void CopyToRigAndRagdoll(SController rig)
    {
        Figure.SetOrientation(rig.Orientation);
        Figure.SwitchToRagdoll();
        Ragdoll.AlignToAnimation(rig);
        HoldPose(rig);
    }

    /// <summary>Turns the figure into a ragdoll that holds the pose of `rig`, which can be the same figure.</summary>
    public void CopyToVehicle(SController rig)
    {
        Figure.SwitchToRagdoll();
        HoldPose(rig);
    }

    /// <summary>Makes the ragdoll perform a stunt. Does nothing if the figure isn't a ragdoll at the moment.</summary>
    public void PlayStunt(string name, float transitionTime)
    {
        if (Figure.State.Value != SCState.physics)
            return;
        Skeleton.PlayStunt(name, transitionTime);
        OnStuntPlayed?.Invoke(name);
    }

    /// <summary>Plays a clip without a transition. Figures that are riding or aiming keep holding on to their vehicle or weapon.</summary>
    public void PlayStuntHard(string name)
    {
        if (Figure.IsMountedOnVehicle || Figure.State.Value == SCState.shoot_mode)
            Skeleton.anim.Play(name);
        else
            Skeleton.PlayStunt(name);
    }

    /// <summary>Makes the ragdoll get up and walk, with its legs following the clip. `lean` is how far the figure leans forwards, in degrees.</summary>
    public void Walk(string clip = WalkClip, float lean = 10)
    {
        Ragdoll.SetStabilizationLimbsJoints(lean * SUtils.ToInt(Figure.Orientation), spring: 1000, damper: 0.2f, maxForce: null);
        PlayStuntHard(clip);
        Figure.RagdollState.Value = StickRagdollState.Walk;
    }

    /// <summary>Stops keeping the ragdoll upright, so that it falls.</summary>
    public void GoLimp()
    {
        Figure.RagdollState.Value = StickRagdollState.Ragdoll;
        Ragdoll.SetStabilizationLimbsJoints(angle: 0, spring: 0, damper: 0, maxForce: null);
        Ragdoll.SetConfigrableJointsToAnimation(spring: 0, damper: 0, maxForce: null);
    }

    /// <summary>Turns interpolation off, because stages position the figure in every frame.</summary>
    public void OnEnterStage() => Ragdoll.EnableInterpolation(false);

    /// <summary>Turns interpolation back on, because physics moves the figure from now on.</summary>
    public void OnExitStage() => Ragdoll.EnableInterpolation(true);

    /// <summary>Freezes this figure in the pose of `rig`.</summary>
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
        NotifyBodyChanged(Ragdoll);
        LeaveStage();
    }

    void NotifyBodyChanged(ISLimbsHolder body) => OnActiveBodyChanged?.Invoke(body);
}

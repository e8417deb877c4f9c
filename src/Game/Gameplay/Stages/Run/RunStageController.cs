using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Slowmotion;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud.Stages.Run;
using Mirevale.Stick.Animation;

namespace Mirevale.Gameplay.Stages.Run;

/// <summary>A run-up. The longer the player charges, the faster the figure runs. In the jump zone, time almost stands still so the player can aim. At the end of the zone, the figure jumps.</summary>
public partial class RunStageController : StageController<RunStageController, StageScreen_Run>, IValidatable
{
    const float SlowMotionTransition = 0.5f, AccelerationTime = 0.25f;
    const float MinAimDistance = 0.2f;   // metres of the jump zone left once time has slowed down

    /// <summary>How far the figure crouches while charging. Starts steep, so the charge is immediately noticeable.</summary>
    static readonly Curve CrouchCurve = new(new(0, 0, 0, 3), new(1, 1, 0, 0));

    /// <summary>The number of fast run-ups after which the start tip is no longer shown.</summary>
    const int MaxRunsWithTip = 7;

    /// <summary>The hip position of the waiting figure. Its right axis points forward.</summary>
    public SceneObject playerInitializationPoint;

    /// <summary>The start and end of the jump zone.</summary>
    public SceneObject startFlag, endFlag;
    public float jumpForceMultiplier = 1;   // multiplies the jump speed

    /// <summary>Whether players arriving from another stage keep running at full speed. After a return to the checkpoint, they charge as usual.</summary>
    public bool RunsOn;

    public SceneObject TipRoot;   // explains how to start
    public ChargeableButton ChargeableStartButton;

    /// <summary>Points on the figure. The figure is in the jump zone from when the first point enters until the last point leaves.</summary>
    SceneObject[] _trackTargets;
    float _speedFactor;
    bool _startsImmediately;

    public override StageType Type => StageType.Run;

    public MReactiveProperty<RunStageState> RunState { get; } = new(RunStageState.None);

    /// <summary>The speed of the run, from 0 (slowest) to 1 (fastest).</summary>
    public float SpeedPercent { get; private set; }

    static SAController Skeleton => SPlayer.instance.controller.animationController;

    public override void Init()
    {
        base.Init();
        _trackTargets = SPlayer.instance.controller.GetZoneTrackers();
        stageFlag.Object.Angle = BaseAngle;
        TipRoot.Active = Game.Data.Other.RunStagesJumpedOk < MaxRunsWithTip;
    }

    public override void Tick()
    {
        ChargeableStartButton.Draw(ChargeableStartButton.AnimationValue);
        if (_startsImmediately)
            OnStartStageEvent(1);
        if (RunState.Value == RunStageState.None)
        {
            Skeleton.SetCharge(CrouchCurve.Evaluate(Screen?.RunSpeed ?? 0));
            return;
        }
        Advance();
        if (RunState.Value == RunStageState.IsInZone)
            TickZone();
        else if (RunState.Value == RunStageState.IsRunning && GetTrackTargetsCount() > 0)
            EnterZone();
    }

    public void StartRunMotion(float speedPercent)
    {
        (SpeedPercent, _speedFactor) = (speedPercent, 0);
        RunState.Value = RunStageState.IsRunning;
        Skeleton.PlayRunAnimation(speedPercent);
    }

    /// <summary>Jumps from wherever the figure is.</summary>
    public override void ForceExitStage()
    {
        RunState.Value = RunStageState.End;
        Jump();
    }

    /// <summary>Trips the figure over an obstacle, which sends it flying straight ahead, head first.</summary>
    public void Stumble()
    {
        JumpAngle = Geometry.AngleOf(GetStageDirection()) - Object.Angle;
        ForceExitStage();
    }

    /// <summary>Returns how many of the figure's points are in the jump zone.</summary>
    public int GetTrackTargetsCount() => _trackTargets.Count(point => GetDistanceAlongTrack(point) > startFlag.LocalPosition.X && GetDistanceAlongTrack(point) < endFlag.LocalPosition.X);

    public float GetStageRotation() => Geometry.AngleOf(GetStageDirection());

    public Vector2 GetStageDirection() => playerInitializationPoint.Right;

    /// <summary>Straightens the figure after it has run over a slope.</summary>
    [SceneCall]
    public void OnRunStagePass() => Skeleton.animationObjectTransform.Angle = 0;

    IEnumerable<string> IValidatable.Validate() => jumpAngleChangeSensitivity == 0 ? ["jumpAngleChangeSensitivity is 0, so players can't aim."] : [];

    protected override void OnStickAdded()
    {
        base.OnStickAdded();
        SPlayer.instance.stageHandler.InitializeRunStage(this);
        JumpAngle = defaultJumpAngle;
        _startsImmediately = RunsOn && LevelController.instance is { IsFirstStageThisRound: false, IsReturning: false };
        if (Screen == null)
            return;
        Screen.OnStartEvent += OnStartStageEvent;
        Screen.OnForcedJumpEvent += LeaveZone;
        if (_startsImmediately)
            Screen.BeforeStartGroup.Active = TipRoot.Get<Canvas>()!.Enabled = false;   // otherwise, the start button would flash up for a frame
    }

    protected override void OnStickRemoving()
    {
        SlowmotionManager.instance.canStopSlowmotion = true;
        RunState.Value = RunStageState.None;
        ActivateArrow(false);
        base.OnStickRemoving();
    }

    void OnStartStageEvent(float runSpeedPercent)
    {
        _startsImmediately = false;
        State.Value = StageState.AfterStart;
        StartRunMotion(Math.Clamp(runSpeedPercent, 0, 1));
    }

    /// <summary>Returns how far along the run-up the point is. In player-made maps, run-ups can be vertical or reversed.</summary>
    float GetDistanceAlongTrack(SceneObject point) => Object.ToLocal(point.Position).X;

    /// <summary>Starts a slow motion and locks it, so other effects can't stop it while the player aims.</summary>
    void EnterZone()
    {
        RunState.Value = RunStageState.IsInZone;
        SlowmotionManager.instance.EndSlowmotion();
        SlowmotionManager.instance.CreateSlowmotion(new()
        {
            targetTimeScaleValue = SlowmotionManager.AimTimeScale,
            transitionInDuration = SlowMotionTransition,
            transitionOutDuration = SlowMotionTransition,
            cameraIgnoresSlowmotion = maxJumpAngle + BaseAngle > 90,   // otherwise, the camera would turn too late when the player aims backwards
            eventController = SlowmotionEndTrigger,
        });
        SlowmotionManager.instance.canStopSlowmotion = false;
    }

    /// <summary>
    /// Moves the figure forward. It accelerates at the start, in time with the animation. At low frame rates, a few frames would take it through the jump zone,
    /// so it waits near the end until time has slowed down and the player can aim.
    /// </summary>
    void Advance()
    {
        _speedFactor = Math.Min(_speedFactor + Clock.Delta / AccelerationTime, 1);
        float distance = Skeleton.RunSpeed * _speedFactor * Clock.Delta;
        if (RunState.Value == RunStageState.IsInZone && SlowmotionManager.instance.state == SlowmotionState.transitionIn)
            distance = Math.Clamp(GetDistanceToEnd() - MinAimDistance, 0, distance);
        Skeleton.animationObjectTransform.Position += GetStageDirection() * distance;
    }

    /// <summary>Returns how far the figure still has to run until it has left the jump zone.</summary>
    float GetDistanceToEnd() => endFlag.LocalPosition.X - _trackTargets.Min(GetDistanceAlongTrack);

    void TickZone()
    {
        Aim((int)(Screen?.RotationDirection ?? 0));
        if (GetTrackTargetsCount() == 0)
            LeaveZone();
    }

    void LeaveZone()
    {
        if (RunState.Value != RunStageState.IsInZone)
            return;
        RunState.Value = RunStageState.LeftZone;
        ForceExitStage();
    }

    /// <summary>Returns true once the figure has left the zone or the level is over, which ends the slow motion. Never true during a pause.</summary>
    bool SlowmotionEndTrigger() => (RunState.Value != RunStageState.IsInZone || GameSystem.inst.HasEnded) && !Clock.IsPaused;

    void Jump()
    {
        SPlayer.instance.PerformRunJump(new() { jumpAngle = JumpAngle + Object.Angle, speedPercent = jumpForceMultiplier * SpeedPercent });
        CameraFollow.inst!.TrackSLimbsHolder(SPlayer.instance.controller.physicsController, instantTeleport: false, "spine0");
        RemoveStick();
    }
}

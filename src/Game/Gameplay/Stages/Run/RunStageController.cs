using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.View;
using Mirevale.Gameplay.View.Slowmotion;
using Mirevale.Hud.Stages.Run;
using Mirevale.Stick.Animation;

namespace Mirevale.Gameplay.Stages.Run;

/// <summary>A run-up. The longer the player holds back, the faster the figure runs; in the jump zone time nearly stands still while he aims, and at its end the figure is thrown off.</summary>
public partial class RunStageController : StageController<RunStageController, StageScreen_Run>, IValidatable
{
    const float SlowMotionTransition = 0.5f, AccelerationTime = 0.25f;

    /// <summary>How deep the figure crouches: the first moment of a charge is seen at once.</summary>
    static readonly Curve ChargeCurve = new(new(0, 0, 0, 3), new(1, 1, 0, 0));

    /// <summary>Good runs after which nobody needs the tip any more.</summary>
    const int MaxTipRuns = 7;

    /// <summary>Where the figure's hip is while it waits. Its right is the way ahead.</summary>
    public SceneObject playerInitializationPoint;

    /// <summary>The jump zone lies between them.</summary>
    public SceneObject startFlag, endFlag;

    /// <summary>Multiplies the speed with which the figure is thrown.</summary>
    public float jumpForceMultiplier = 1;

    /// <summary>Whoever comes here from another stage runs on at once, as fast as he can. Only who is brought back has to hold.</summary>
    public bool RunsOn;

    /// <summary>Shows how to start.</summary>
    public SceneObject TipRoot;
    public ChargeableButton ChargeableStartButton;

    /// <summary>Points of the figure. The zone counts as entered with the first of them and as left with the last.</summary>
    SceneObject[] _trackTargets;
    float _speedFactor;
    bool _startsAtOnce;

    public override StageType Type => StageType.Run;

    public MReactiveProperty<RunStageState> RunState { get; } = new(RunStageState.None);

    /// <summary>From the slowest run at 0 to the fastest at 1.</summary>
    public float SpeedPercent { get; private set; }

    static SAController Skeleton => SPlayer.instance.controller.animationController;

    public override void Init()
    {
        base.Init();
        _trackTargets = SPlayer.instance.controller.GetZoneTrackers();
        stageFlag.Object.Angle = BaseAngle;
        TipRoot.Active = Game.Data.Other.RunStagesJumpedOk < MaxTipRuns;
    }

    public override void Tick()
    {
        ChargeableStartButton.Draw(ChargeableStartButton.AnimationValue);
        if (_startsAtOnce)
            OnStartStageEvent(1);
        if (RunState.Value == RunStageState.None)
        {
            Skeleton.ShowCharge(ChargeCurve.At(Screen?.RunSpeed ?? 0));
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

    /// <summary>Throws the figure off wherever it is.</summary>
    public override void ForceExitStage()
    {
        RunState.Value = RunStageState.End;
        Jump();
    }

    /// <summary>Something lay in the way: he flies on flat, feet last.</summary>
    public void Stumble()
    {
        JumpAngle = Geometry.AngleOf(GetStageDirection()) - Object.Angle;
        ForceExitStage();
    }

    /// <summary>How many of the figure's points are in the jump zone.</summary>
    public int GetTrackTargetsCount() => _trackTargets.Count(point => GetDistanceAlong(point) > startFlag.LocalPosition.X && GetDistanceAlong(point) < endFlag.LocalPosition.X);

    /// <summary>In degrees.</summary>
    public float GetStageRotation() => Geometry.AngleOf(GetStageDirection());

    public Vector2 GetStageDirection() => playerInitializationPoint.Right;

    /// <summary>Puts a figure upright again that has run over a slope.</summary>
    [SceneCall]
    public void OnRunStagePass() => Skeleton.animationObjectTransform.Angle = 0;

    IEnumerable<string> IValidatable.Validate() => jumpAngleChangeSensitivity == 0 ? ["jumpAngleChangeSensitivity is 0: nobody can aim."] : [];

    protected override void OnStickAdded()
    {
        base.OnStickAdded();
        SPlayer.instance.stageHandler.InitializeRunStage(this);
        JumpAngle = defaultJumpAngle;
        _startsAtOnce = RunsOn && LevelController.instance is { IsFirstStageThisRound: false, IsReturning: false };
        if (Screen == null)
            return;
        Screen.OnStartEvent += OnStartStageEvent;
        Screen.OnForcedJumpEvent += LeaveZone;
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
        _startsAtOnce = false;
        State.Value = StageState.AfterStart;
        StartRunMotion(Math.Clamp(runSpeedPercent, 0, 1));
    }

    /// <summary>Along the run-up: in maps it may lead up a wall, or back.</summary>
    float GetDistanceAlong(SceneObject point) => Object.ToLocal(point.Position).X;

    /// <summary>Nobody else may end this slow motion.</summary>
    void EnterZone()
    {
        RunState.Value = RunStageState.IsInZone;
        SlowmotionManager.instance.EndSlowmotion();
        SlowmotionManager.instance.CreateSlowmotion(new()
        {
            targetTimeScaleValue = SlowmotionManager.AimTimeScale,
            transitionInDuration = SlowMotionTransition,
            transitionOutDuration = SlowMotionTransition,
            cameraIgnoresSlowmotion = maxJumpAngle + BaseAngle > 90,   // or it would turn too late for whoever aims back
            eventController = SlowmotionEndTrigger,
        });
        SlowmotionManager.instance.canStopSlowmotion = false;
    }

    /// <summary>The first steps are shorter, until the legs have fallen into the run.</summary>
    void Advance()
    {
        _speedFactor = Math.Min(_speedFactor + Clock.Delta / AccelerationTime, 1);
        Skeleton.animationObjectTransform.Position += GetStageDirection() * Skeleton.RunSpeed * _speedFactor * Clock.Delta;
    }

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

    /// <summary>The slow motion asks during a pause too. It fades, whatever took the figure away, and when there is nothing left to aim for.</summary>
    bool SlowmotionEndTrigger() => (RunState.Value != RunStageState.IsInZone || GameSystem.inst.HasEnded) && !Clock.IsPaused;

    void Jump()
    {
        SPlayer.instance.PerformRunJump(new() { jumpAngle = JumpAngle + Object.Angle, speedPercent = jumpForceMultiplier * SpeedPercent });
        CameraFollow.inst!.TrackSLimbsHolder(SPlayer.instance.controller.physicsController, instantTeleport: false, "spine0");
        RemoveStick();
    }
}

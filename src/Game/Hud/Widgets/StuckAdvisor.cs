using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Hud.Vehicles;
using Mirevale.LevelObjects;

namespace Mirevale.Hud.Widgets;

/// <summary>Notices when the player is stuck, and suggests what to do. If they should try again, a hint appears, the restart buttons bounce, and the main keys (Space and Enter) press them unless other controls need those keys.</summary>
public class StuckAdvisor : Component
{
    const float LyingTimeout = 1,   // seconds; real time, because crashes are often in slow motion
        RidingTimeout = 2,   // seconds, real time
        WalkingTimeout = 3,   // seconds, real time; longer, because it includes getting up
        ReminderInterval = 1.5f;   // seconds, real time
    const float MinProgress = 0.5f,   // metres; smaller moves don't count as progress
        MinWalkingProgress = 1.5f,   // metres; more, because figures walk back and forth on slopes that are too steep
        MinFlagApproach = 0.1f;   // metres; walking this much closer to a flag always counts as progress, however slowly
    const float MinSlideSpeed = 0.5f,   // m/s; above this, the figure is still sliding, even if slow motion hides it
        SettleTime = 0.3f;   // seconds (real time) a figure has to lie still after sliding to count as stuck
    const float MaxSlideTime = 2;   // seconds, game time; a figure that hasn't got anywhere by then is only wriggling, e.g. because of a stunt
    const float MinFallDepth = 5;   // metres; returning to a stage only makes sense from further below it
    const int MaxRollHints = 6;   // after this many reminders to roll on, the player is told to get up instead

    public SceneObject RetryButtons;
    public SceneObject Hint;

    /// <summary>Returns the player to the checkpoint for free. Only shown in levels that can't be restarted, to players who are walking or riding. <see cref="StuckDetector"/> returns all others.</summary>
    public MButton RescueButton;

    /// <summary>The key cap on the hint. Shown while the main keys press the restart buttons.</summary>
    public SceneObject MainKeyCap;

    /// <summary>The restart buttons' main keys. Only enabled while the hint is visible and no other control needs them.</summary>
    readonly List<ButtonKey> _mainKeys = [];
    readonly List<ButtonKey> _controlKeys = [];   // reused every frame
    readonly List<IStuckExemption> _exemptions = [];
    Vector2 _lastPosition;
    double _lastProgressTime;
    bool _wasWalking;
    float _reminderTimer;
    int _reminderCount;

    /// <summary>Whether the figure has been lying, riding or walking for too long without getting anywhere.</summary>
    public bool IsStuck => _reminderCount > 0;

    /// <summary>The current suggestion. Only updated once per frame, because finding it takes many raycasts.</summary>
    public Advice Advice { get; private set; }

    static SController Player => SPlayer.instance.controller;
    static bool IsWalking => Player.RagdollState.Value == StickRagdollState.Walk;
    static bool IsLying => !IsWalking && !Player.IsMountedOnVehicle;
    static bool IsInChase => GameplayUI.inst.CurrentScreen is VehicleControlScreen_Chase;   // players can only drive on

    /// <summary>Whether a suggestion makes sense right now.</summary>
    static bool CanHelp =>
        GameSystem.inst is { State: GameState.Gameplay, CanExecuteReturnCheckpoint: true }   // not on a stage
        && GameSystem.inst.LevelTypeInfo.StuckTimeout is 0 or > RidingTimeout   // otherwise, StuckDetector returns stuck players almost immediately
        && Player.State.Value == SCState.physics && !GameplayUI.inst.RagdollControls.IsFlying   // not flying with the cheat
        && Player.CurrentVehicle is not Vehicle { MainRb.Kinematic: true }   // not being carried
        && !Player.physicsController.isHanging   // the player may be waiting for the right moment to let go
        && !CameraFollow.inst!.IsLookingAway;

    /// <summary>Whether the player is waiting for something, e.g. a drawbridge. Players who can shoot shouldn't wait.</summary>
    bool IsWaiting => _exemptions.Exists(static exemption => exemption.IsPlayerWaiting) && !CanShoot;

    /// <summary>Whether the player could hit an enemy from here. Walking on would only lead them into its fire.</summary>
    static bool CanShoot => !Player.IsMountedOnVehicle && GameplayUI.inst.RagdollControls.WeaponReach is { } reach && Reachability.HasTargetInRange(reach);

    /// <summary>Whether trying again would change nothing, because the figure is right below the stage that dropped it, or on a vehicle that hasn't moved yet.</summary>
    bool IsStillAtCheckpoint =>
        LevelController.instance is { CheckpointStage.Value: { Type: StageType.Ragdoll or StageType.Vehicle } stage, DistanceFromCheckpoint: < MinProgress } && stage.Object.Position.Y - _lastPosition.Y < MinFallDepth;

    protected override void OnCreated()
    {
        RetryButtons.GetAllInChildren(_mainKeys, includeInactive: true);
        _mainKeys.RemoveAll(static key => key.Action == InputAction.Retry);
    }

    protected override void OnEnabled()
    {
        Scenes.All(_exemptions);
        ResetTimer(LyingTimeout);
        Show(Advice.None);
    }

    protected override void OnFrame()
    {
        int previousCount = _reminderCount;
        UpdateTimer(canBeStuck: CanHelp && !IsWaiting);
        Show(CanHelp ? FindAdvice() : Advice.None);
        if (Hint.Active && _reminderCount > previousCount)
            RetryButtons.Bounce();
    }

    /// <summary>Counts down to the next reminder. Starts again when the figure gets somewhere.</summary>
    void UpdateTimer(bool canBeStuck)
    {
        Vector2 position = Player.GetCurrentRootT().Position;
        bool hasProgressed = HasProgressed(position), isWriggling = IsLying && Clock.Now > _lastProgressTime + MaxSlideTime;
        if (!canBeStuck || IsWalking != _wasWalking || hasProgressed && !isWriggling)
        {
            (_lastPosition, _wasWalking) = (position, IsWalking);
            ResetTimer(IsWalking ? WalkingTimeout : IsLying ? LyingTimeout : GameSystem.IsRestartable || IsInChase ? RidingTimeout : GameSystem.inst.LevelTypeInfo.StuckTimeout);
        }
        else if (hasProgressed)
            (_lastPosition, _lastProgressTime) = (position, Clock.Now);   // too slow to restart the timer
        else if (!IsStuck && !isWriggling && IsLying && Player.physicsController.GetRootVelocity().Length() > MinSlideSpeed)
            _reminderTimer = Math.Max(_reminderTimer - Clock.RealDelta, SettleTime);
        else if (!Clock.IsPaused && (_reminderTimer -= Clock.RealDelta) <= 0)
            (_reminderTimer, _reminderCount) = (ReminderInterval, _reminderCount + 1);
    }

    void ResetTimer(float timeout) => (_lastProgressTime, _reminderTimer, _reminderCount) = (Clock.Now, timeout, 0);

    bool HasProgressed(Vector2 position) => Vector2.Distance(position, _lastPosition) > (IsWalking ? MinWalkingProgress : MinProgress)
        || IsWalking && Reachability.GetDistanceToFlagAhead(position) < Reachability.GetDistanceToFlagAhead(_lastPosition) - MinFlagApproach;

    /// <summary>Returns the first suggestion that would help the player.</summary>
    Advice FindAdvice() =>
        (IsStuck || IsWalking) && CanShoot ? Advice.Shoot
        : !IsStuck ? Advice.None
        : IsLying && (!GameSystem.IsRestartable || GameSystem.inst.Reachability.CanWalkToGoal || Reachability.HasEnemyInSight) ? Advice.GetUp
        : IsLying && Reachability.HasFlagBelow ? (_reminderCount > MaxRollHints ? Advice.GetUp : Advice.RollOn)
        : GameplayUI.inst.RagdollControls.CanMountVehicle ? Advice.Ride
        : IsInChase || IsStillAtCheckpoint ? Advice.None
        : Advice.TryAgain;

    void Show(Advice advice)
    {
        Advice = advice;
        Hint.Active = advice == Advice.TryAgain;
        RescueButton.Object.Active = Hint.Active && !GameSystem.IsRestartable;
        MainKeyCap.Active = Hint.Active && !AreMainKeysTaken();
        foreach (ButtonKey key in _mainKeys)
            key.Enabled = MainKeyCap.Active;
    }

    /// <summary>Returns whether another control uses the main keys, e.g. a car's gas pedal.</summary>
    bool AreMainKeysTaken()
    {
        GameplayUI.inst.ControlScreensContainer.Object.GetAllInChildren(_controlKeys);
        return _controlKeys.Exists(static key => key is { Enabled: true, Action: InputAction.Shoot });
    }
}

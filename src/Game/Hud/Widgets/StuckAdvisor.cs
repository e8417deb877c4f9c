using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Cameras;
using Mirevale.Hud.Vehicles;
using Mirevale.LevelObjects;

namespace Mirevale.Hud.Widgets;

/// <summary>Notices when the player is stuck, and suggests what to do. If they should try again, a hint appears, the restart buttons bounce, and the main keys press them unless other controls need those keys.</summary>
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

    public SceneObject Buttons;
    public SceneObject Hint;

    /// <summary>Returns the player to the checkpoint for free. Only shown in levels that can't be restarted.</summary>
    public MButton RescueButton;

    /// <summary>The key cap on the hint. Shown while the main keys press the restart buttons.</summary>
    public SceneObject MainKey;

    /// <summary>The restart buttons' main keys. Only enabled while the hint is visible and no other control needs them.</summary>
    readonly List<ButtonKey> _mainKeys = [];
    readonly List<ButtonKey> _controlKeys = [];   // reused every frame
    readonly List<IStuckExemption> _exemptions = [];
    Vector2 _lastPosition;
    bool _isWalking;
    double _lastProgressTime;
    float _reminderTimer;
    int _reminderCount;

    /// <summary>Whether the figure has been lying, riding or walking for too long without getting anywhere.</summary>
    public bool IsStuck { get; private set; }

    /// <summary>The current suggestion. Only updated once per frame, because finding it takes many raycasts.</summary>
    public Advice Advice { get; private set; }

    /// <summary>Returns the first suggestion that would help the player.</summary>
    Advice FindAdvice() =>
        (IsStuck || _isWalking) && CanShoot ? Advice.Shoot
        : !IsStuck ? Advice.None
        : IsLying && (!GameSystem.IsRestartable || GameSystem.inst.Reachability.CanWalkToGoal || Reachability.HasEnemyInSight) ? Advice.GetUp
        : IsLying && Reachability.HasFlagBelow ? (_reminderCount > MaxRollHints ? Advice.GetUp : Advice.RollOn)
        : GameplayUI.inst.RagdollControls.CanMountVehicle ? Advice.Ride
        : (GameSystem.IsRestartable || NeedsRescue) && !IsStillAtCheckpoint ? Advice.TryAgain
        : Advice.None;

    /// <summary>Whether to offer <see cref="RescueButton"/> to players who are walking or riding in a level that can't be restarted. <see cref="StuckDetector"/> returns all others, except in a chase, where players can only drive on.</summary>
    bool NeedsRescue => !GameSystem.IsRestartable && (_isWalking || SPlayer.instance.controller.IsMountedOnVehicle && GameplayUI.inst.CurrentScreen is not VehicleControlScreen_Chase);

    /// <summary>Whether trying again would change nothing, because the figure is right below the stage that dropped it, or on a vehicle that hasn't moved yet.</summary>
    bool IsStillAtCheckpoint =>
        LevelController.instance is { CheckpointStage.Value: { Type: StageType.Ragdoll or StageType.Vehicle } stage, DistanceFromCheckpoint: < MinProgress } && stage.Object.Position.Y - _lastPosition.Y < MinFallDepth;

    /// <summary>Whether the player could hit an enemy from here. Walking on would only lead them into its fire.</summary>
    static bool CanShoot => SPlayer.instance.controller is { IsMountedOnVehicle: false } player && CanHelp(player) && GameplayUI.inst.RagdollControls.WeaponReach is { } reach && Reachability.HasTargetInRange(reach);

    /// <summary>Whether the figure is neither walking nor riding.</summary>
    static bool IsLying => SPlayer.instance.controller is { RagdollState.Value: StickRagdollState.Ragdoll, IsMountedOnVehicle: false };

    protected override void OnCreated()
    {
        Buttons.GetAllInChildren(_mainKeys, includeInactive: true);
        _mainKeys.RemoveAll(static key => key.Action == InputAction.Retry);
    }

    protected override void OnEnabled()
    {
        Scenes.All(_exemptions);
        ResetTimer(LyingTimeout);
        RescueButton.Object.Active = Hint.Active = false;
        EnableMainKeys(false);
    }

    protected override void OnFrame()
    {
        SController player = SPlayer.instance.controller;
        Vector2 position = player.GetCurrentRootT().Position;
        bool isWalking = player.RagdollState.Value == StickRagdollState.Walk, isWriggling = IsLying && Clock.Now > _lastProgressTime + MaxSlideTime, shouldRemind = false;
        if (isWalking != _isWalking || !CanBeStuck(player) || HasProgressed(position) && !isWriggling)
        {
            (_lastPosition, _isWalking) = (position, isWalking);
            ResetTimer(isWalking ? WalkingTimeout : NeedsRescue ? GameSystem.inst.LevelTypeInfo.StuckTimeout : player.IsMountedOnVehicle ? RidingTimeout : LyingTimeout);
        }
        else if (HasProgressed(position))
            (_lastPosition, _lastProgressTime) = (position, Clock.Now);
        else if (!IsStuck && !isWriggling && IsSliding(player))
            _reminderTimer = Math.Max(_reminderTimer - Clock.RealDelta, SettleTime);
        else if (!Clock.IsPaused && (_reminderTimer -= Clock.RealDelta) <= 0)
            (_reminderTimer, _reminderCount, IsStuck, shouldRemind) = (ReminderInterval, _reminderCount + 1, true, true);
        Advice = FindAdvice();
        Hint.Active = Advice == Advice.TryAgain;
        if (shouldRemind && Hint.Active)
            Buttons.Bounce();
        RescueButton.Object.Active = Hint.Active && NeedsRescue;
        EnableMainKeys(Hint.Active && !AreMainKeysTaken());
    }

    /// <summary>Returns whether the player could be stuck, rather than waiting for something, e.g. a drawbridge. Waiting doesn't count if they could be shooting enemies.</summary>
    bool CanBeStuck(SController player) => CanHelp(player) && (!_exemptions.Exists(static exemption => exemption.IsPlayerWaiting) || CanShoot);

    /// <summary>Returns whether a suggestion makes sense right now. It doesn't if the level is about to move the figure, or if the camera is looking away.</summary>
    static bool CanHelp(SController player) => IsHelpAllowed && MayNeedHelp(player) && !CameraFollow.inst!.IsLookingAway;

    /// <summary>Whether the level allows suggestions. It doesn't while the player is on a stage, or if <see cref="StuckDetector"/> returns stuck players almost immediately.</summary>
    static bool IsHelpAllowed => GameSystem.inst is { State: GameState.Gameplay, CanExecuteReturnCheckpoint: true, LevelTypeInfo.StuckTimeout: 0 or > RidingTimeout };

    /// <summary>Returns whether the figure is on its own, i.e. not flying with the cheat or being carried. Hanging doesn't count either, because the player may be waiting for the right moment to let go.</summary>
    static bool MayNeedHelp(SController player) =>
        player.State.Value == SCState.physics && !GameplayUI.inst.RagdollControls.IsFlying && !player.physicsController.isHanging && player.CurrentVehicle is not Vehicle { MainRb.Kinematic: true };

    bool HasProgressed(Vector2 position) => Vector2.Distance(position, _lastPosition) > (_isWalking ? MinWalkingProgress : MinProgress) || _isWalking && Reachability.GetDistanceToFlagAhead(position) < Reachability.GetDistanceToFlagAhead(_lastPosition) - MinFlagApproach;

    static bool IsSliding(SController player) => IsLying && player.physicsController.GetRootVelocity().Length() > MinSlideSpeed;

    void EnableMainKeys(bool enable)
    {
        MainKey.Active = enable;
        foreach (ButtonKey key in _mainKeys)
            key.Enabled = enable;
    }

    /// <summary>Returns whether another control uses the main keys, e.g. a car's gas pedal.</summary>
    bool AreMainKeysTaken()
    {
        GameplayUI.inst.ControlScreensContainer.Object.GetAllInChildren(_controlKeys);
        return _controlKeys.Exists(static key => key is { Enabled: true, Action: InputAction.Shoot });
    }

    void ResetTimer(float timeout) => (_lastProgressTime, _reminderTimer, _reminderCount, IsStuck, Advice) = (Clock.Now, timeout, 0, false, Advice.None);
}

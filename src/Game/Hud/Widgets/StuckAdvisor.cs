using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Cameras;
using Mirevale.Hud.Vehicles;
using Mirevale.LevelObjects;

namespace Mirevale.Hud.Widgets;

/// <summary>Notices that the player gets no further, and knows what would help him. If that is the way back, its buttons hop, and a hint stands beside them. Unless a yellow button is there, its keys lead back.</summary>
public class StuckAdvisor : Component
{
    /// <summary>In real seconds, as a crash is seen slowly: of lying before the first hop, of riding, of walking, for which he gets up first, and between two hops.</summary>
    const float IdleTimeout = 1, RidingTimeout = 2, WalkingTimeout = 3, HopInterval = 1.5f;

    /// <summary>In metres: who crawls on gets further than this, and who walks further than that, as he treads to and fro on a slope too steep for him. Unless he comes nearer to a flag, however slowly.</summary>
    const float MinProgress = 0.5f, MinWalkingProgress = 1.5f, MinFlagApproach = 0.1f;

    /// <summary>In metres a second: whoever is faster hasn't come to lie yet, even if a slow motion hardly lets him move. For so many real seconds he has to have lain.</summary>
    const float MinSlideSpeed = 0.5f, SettleTime = 0.3f;

    /// <summary>In game seconds: whoever slides or crawls gets out of his reach by then. Otherwise he only wriggles, as in some stunts.</summary>
    const float MaxSlideTime = 2;

    /// <summary>In metres: whoever is so much deeper than his stage has done something.</summary>
    const float MinFallDepth = 5;

    /// <summary>Before he is told to get up, whoever still has his way below him is so often told to roll on.</summary>
    const int MaxRollHints = 6;

    public SceneObject Buttons;
    public SceneObject Hint;

    /// <summary>One of the buttons: only there while it is needed.</summary>
    public MButton RescueButton;

    /// <summary>Shown on the hint while it leads back.</summary>
    public SceneObject MainKey;

    /// <summary>Of the buttons, which have them only while the hint stands and no yellow button needs them.</summary>
    readonly List<ButtonKey> _mainKeys = [];
    readonly List<ButtonKey> _controlKeys = [];
    readonly List<IStuckExemption> _awaited = [];
    Vector2 _lastPosition;
    bool _isWalking;
    double _lastProgressTime;
    float _hopTimer;
    int _hopCount;

    /// <summary>He has lain, ridden or walked on the spot for too long.</summary>
    public bool IsStuck { get; private set; }

    /// <summary>Found once a frame: it takes many looks around.</summary>
    public Advice Advice { get; private set; }

    /// <summary>The first that would help him.</summary>
    Advice FindAdvice() =>
        (IsStuck || _isWalking) && CanShoot ? Advice.Shoot
        : !IsStuck ? Advice.None
        : IsLying && (!GameSystem.IsRestartable || GameSystem.inst.Reachability.CanWalkToGoal || Reachability.HasEnemyInSight) ? Advice.GetUp
        : IsLying && Reachability.HasFlagBelow ? (_hopCount > MaxRollHints ? Advice.GetUp : Advice.RollOn)
        : GameplayUI.inst.RagdollControls.CanMountVehicle ? Advice.Ride
        : (GameSystem.IsRestartable || NeedsRescue) && !IsStillAtCheckpoint ? Advice.TryAgain
        : Advice.None;

    /// <summary>Where nobody can start over a lifeguard sees to whoever lies, but takes nobody off his seat, and whoever walks on the spot reads it first. Whoever is chased can only drive on.</summary>
    bool NeedsRescue => !GameSystem.IsRestartable && (_isWalking || SPlayer.instance.controller.IsMountedOnVehicle && GameplayUI.inst.CurrentScreen is not VehicleControlScreen_Chase);

    /// <summary>Straight below the stage that dropped him, or on what he hasn't driven off yet: he would only find himself there again.</summary>
    bool IsStillAtCheckpoint =>
        LevelController.instance is { CheckpointStage.Value: { Type: StageType.Ragdoll or StageType.Vehicle } stage, DistanceFromCheckpoint: < MinProgress } && stage.Object.Position.Y - _lastPosition.Y < MinFallDepth;

    /// <summary>Whoever walks on would walk into their guns.</summary>
    static bool CanShoot => SPlayer.instance.controller is { IsMountedOnVehicle: false } player && IsFree(player) && GameplayUI.inst.RagdollControls.WeaponReach is { } reach && Reachability.HasTargetInRange(reach);

    /// <summary>Neither on his legs nor on a seat.</summary>
    static bool IsLying => SPlayer.instance.controller is { RagdollState.Value: StickRagdollState.Ragdoll, IsMountedOnVehicle: false };

    protected override void OnCreated()
    {
        Buttons.GetAllInChildren(_mainKeys, includeInactive: true);
        _mainKeys.RemoveAll(static key => key.Action == InputAction.Retry);
    }

    protected override void OnEnabled()
    {
        Scenes.All(_awaited);
        ResetTimer(IdleTimeout);
        RescueButton.Object.Active = Hint.Active = false;
        EnableMainKeys(false);
    }

    protected override void OnFrame()
    {
        SController player = SPlayer.instance.controller;
        Vector2 position = player.GetCurrentRootT().Position;
        bool isWalking = player.RagdollState.Value == StickRagdollState.Walk, isWriggling = IsLying && Clock.Now > _lastProgressTime + MaxSlideTime, shouldHop = false;
        if (isWalking != _isWalking || !IsUnattended(player) || HasProgressed(position) && !isWriggling)
        {
            (_lastPosition, _isWalking) = (position, isWalking);
            ResetTimer(isWalking ? WalkingTimeout : NeedsRescue ? GameSystem.inst.LevelTypeInfo.Patience : player.IsMountedOnVehicle ? RidingTimeout : IdleTimeout);
        }
        else if (HasProgressed(position))
            (_lastPosition, _lastProgressTime) = (position, Clock.Now);
        else if (!IsStuck && !isWriggling && IsSliding(player))
            _hopTimer = Math.Max(_hopTimer - Clock.RealDelta, SettleTime);
        else if (!Clock.IsPaused && (_hopTimer -= Clock.RealDelta) <= 0)
            (_hopTimer, _hopCount, IsStuck, shouldHop) = (HopInterval, _hopCount + 1, true, true);
        Advice = FindAdvice();
        Hint.Active = Advice == Advice.TryAgain;
        if (shouldHop && Hint.Active)
            Buttons.Hop();
        RescueButton.Object.Active = Hint.Active && NeedsRescue;
        EnableMainKeys(Hint.Active && !HasYellowButton());
    }

    /// <summary>Nothing is to come, or he is shot at meanwhile.</summary>
    bool IsUnattended(SController player) => IsFree(player) && (!_awaited.Exists(static thing => thing.IsPlayerWaiting) || CanShoot);

    /// <summary>Nothing else takes care of him, and the camera shows him.</summary>
    static bool IsFree(SController player) => IsLevelIdle && IsIdle(player) && !CameraFollow.inst!.IsLookingAway;

    /// <summary>No stage moves him, and no lifeguard comes at once.</summary>
    static bool IsLevelIdle => GameSystem.inst is { State: GameState.Gameplay, CanExecuteReturnCheckpoint: true, LevelTypeInfo.Patience: 0 or > RidingTimeout };

    /// <summary>He doesn't fly as he likes, and nothing carries him. Nor does he hang on something: there he may wait for his moment, and can let go.</summary>
    static bool IsIdle(SController player) =>
        player.State.Value == SCState.physics && !GameplayUI.inst.RagdollControls.IsFlying && !player.physicsController.isHanging && player.CurrentVehicle is not Vehicle { MainRb.Kinematic: true };

    bool HasProgressed(Vector2 position) => Vector2.Distance(position, _lastPosition) > (_isWalking ? MinWalkingProgress : MinProgress) || _isWalking && Reachability.GetDistanceToFlagAhead(position) < Reachability.GetDistanceToFlagAhead(_lastPosition) - MinFlagApproach;

    static bool IsSliding(SController player) => IsLying && player.physicsController.GetRootVelocity().Length() > MinSlideSpeed;

    void EnableMainKeys(bool enable)
    {
        MainKey.Active = enable;
        foreach (ButtonKey key in _mainKeys)
            key.Enabled = enable;
    }

    /// <summary>Such as the gas of what he rides.</summary>
    bool HasYellowButton()
    {
        GameplayUI.inst.ControlScreensContainer.Object.GetAllInChildren(_controlKeys);
        return _controlKeys.Exists(static key => key is { Enabled: true, Action: InputAction.Shoot });
    }

    void ResetTimer(float timeout) => (_lastProgressTime, _hopTimer, _hopCount, IsStuck, Advice) = (Clock.Now, timeout, 0, false, Advice.None);
}

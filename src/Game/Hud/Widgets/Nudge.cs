using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.View;
using Mirevale.Hud.Vehicles;
using Mirevale.LevelObjects;

namespace Mirevale.Hud.Widgets;

/// <summary>Notices that the player gets no further, and knows what would help him. If that is the way back, its buttons hop, and a hint stands beside them. Unless a yellow button is there, its keys lead back.</summary>
public class Nudge : Component
{
    /// <summary>In real seconds, as a crash is seen slowly: of lying before the first hop, of riding, of walking, for which he gets up first, and between two hops.</summary>
    const float Patience = 1, RidingPatience = 2, WalkingPatience = 3, Pause = 1.5f;

    /// <summary>In metres: who crawls on gets further than this, and who walks further than that, as he treads to and fro on a slope too steep for him. Unless he comes nearer to a flag, however slowly.</summary>
    const float Reach = 0.5f, WalkingReach = 1.5f, Approach = 0.1f;

    /// <summary>In metres a second: whoever is faster hasn't come to lie yet, even if a slow motion hardly lets him move. For so many real seconds he has to have lain.</summary>
    const float Sliding = 0.5f, Settling = 0.3f;

    /// <summary>In game seconds: whoever slides or crawls gets out of his reach by then. Otherwise he only wriggles, as in some stunts.</summary>
    const float LongestSlide = 2;

    /// <summary>In metres: whoever is so much deeper than his stage has done something.</summary>
    const float Deep = 5;

    /// <summary>Before he is told to get up, whoever still has his way below him is so often told to roll on.</summary>
    const int Rolls = 6;

    public SceneObject Buttons;
    public SceneObject Hint;

    /// <summary>One of the buttons: only there while it is needed.</summary>
    public MButton FetchButton;

    /// <summary>Shown on the hint while it leads back.</summary>
    public SceneObject MainKey;

    /// <summary>Of the buttons, which have them only while the hint stands and no yellow button needs them.</summary>
    readonly List<ButtonKey> _mainKeys = [];
    readonly List<ButtonKey> _others = [];
    readonly List<IAwaited> _awaited = [];
    Vector2 _place;
    bool _walks;
    double _since;
    float _untilHop;
    int _hops;

    /// <summary>He has lain, ridden or walked on the spot for too long.</summary>
    public bool IsNeeded { get; private set; }

    /// <summary>Found once a frame: it takes many looks around.</summary>
    public Advice Advice { get; private set; }

    /// <summary>The first that would help him.</summary>
    Advice FindAdvice() =>
        (IsNeeded || _walks) && CanShoot ? Advice.Shoot
        : !IsNeeded ? Advice.None
        : IsLying && (!GameSystem.IsRestartable || GameSystem.inst.Reachability.CanWalkToGoal || Reachability.HasEnemyInSight) ? Advice.GetUp
        : IsLying && Reachability.HasFlagBelow ? (_hops > Rolls ? Advice.GetUp : Advice.RollOn)
        : GameplayUI.inst.RagdollControls.OffersRide ? Advice.Ride
        : (GameSystem.IsRestartable || IsToBeFetched) && !HasTriedNothing ? Advice.TryAgain
        : Advice.None;

    /// <summary>Where nobody can start over a lifeguard sees to whoever lies, but takes nobody off his seat, and whoever walks on the spot reads it first. Whoever is chased can only drive on.</summary>
    bool IsToBeFetched => !GameSystem.IsRestartable && (_walks || SPlayer.instance.controller.IsMountedOnVehicle && GameplayUI.inst.CurrentScreen is not VehicleControlScreen_Chase);

    /// <summary>Straight below the stage that dropped him, or on what he hasn't driven off yet: he would only find himself there again.</summary>
    bool HasTriedNothing =>
        LevelController.instance is { CheckpointStage.Value: { Type: StageType.Ragdoll or StageType.Vehicle } stage, DistanceFromCheckpoint: < Reach } && stage.Object.Position.Y - _place.Y < Deep;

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
        WaitAnew(Patience);
        FetchButton.Object.Active = Hint.Active = false;
        LendMainKeys(false);
    }

    protected override void OnFrame()
    {
        SController player = SPlayer.instance.controller;
        Vector2 place = player.GetCurrentRootT().Position;
        bool walks = player.RagdollState.Value == StickRagdollState.Walk, wriggles = IsLying && Clock.Now > _since + LongestSlide, hops = false;
        if (walks != _walks || !IsLeftAlone(player) || GetsOn(place) && !wriggles)
        {
            (_place, _walks) = (place, walks);
            WaitAnew(walks ? WalkingPatience : IsToBeFetched ? GameSystem.inst.LevelTypeInfo.Patience : player.IsMountedOnVehicle ? RidingPatience : Patience);
        }
        else if (GetsOn(place))
            (_place, _since) = (place, Clock.Now);
        else if (!IsNeeded && !wriggles && Slides(player))
            _untilHop = Math.Max(_untilHop - Clock.RealDelta, Settling);
        else if (!Clock.IsPaused && (_untilHop -= Clock.RealDelta) <= 0)
            (_untilHop, _hops, IsNeeded, hops) = (Pause, _hops + 1, true, true);
        Advice = FindAdvice();
        Hint.Active = Advice == Advice.TryAgain;
        if (hops && Hint.Active)
            Buttons.Hop();
        FetchButton.Object.Active = Hint.Active && IsToBeFetched;
        LendMainKeys(Hint.Active && !HasYellowButton());
    }

    /// <summary>Nothing is to come, or he is shot at meanwhile.</summary>
    bool IsLeftAlone(SController player) => IsFree(player) && (!_awaited.Exists(static thing => thing.IsAwaited) || CanShoot);

    /// <summary>Nothing else takes care of him, and the camera shows him.</summary>
    static bool IsFree(SController player) => LevelWaits && IsIdle(player) && !CameraFollow.inst!.IsLookingAway;

    /// <summary>No stage moves him, and no lifeguard comes at once.</summary>
    static bool LevelWaits => GameSystem.inst is { State: GameState.Gameplay, CanExecuteReturnCheckpoint: true, LevelTypeInfo.Patience: 0 or > RidingPatience };

    /// <summary>He doesn't fly as he likes, and nothing carries him. Nor does he hang on something: there he may wait for his moment, and can let go.</summary>
    static bool IsIdle(SController player) =>
        player.State.Value == SCState.physics && !GameplayUI.inst.RagdollControls.IsFlying && !player.physicsController.isHanging && player.CurrentVehicle is not Vehicle { MainRb.Kinematic: true };

    bool GetsOn(Vector2 place) => Vector2.Distance(place, _place) > (_walks ? WalkingReach : Reach) || _walks && Reachability.GetDistanceToFlagAhead(place) < Reachability.GetDistanceToFlagAhead(_place) - Approach;

    static bool Slides(SController player) => IsLying && player.physicsController.GetRootVelocity().Length() > Sliding;

    void LendMainKeys(bool lend)
    {
        MainKey.Active = lend;
        foreach (ButtonKey key in _mainKeys)
            key.Enabled = lend;
    }

    /// <summary>Such as the gas of what he rides.</summary>
    bool HasYellowButton()
    {
        GameplayUI.inst.ControlScreensContainer.Object.GetAllInChildren(_others);
        return _others.Exists(static key => key is { Enabled: true, Action: InputAction.Shoot });
    }

    void WaitAnew(float patience) => (_since, _untilHop, _hops, IsNeeded, Advice) = (Clock.Now, patience, 0, false, Advice.None);
}

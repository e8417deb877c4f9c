using Mirevale.Equipment.Vehicles;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Gameplay.Stages.Enter;
using Mirevale.Gameplay.View;
using Mirevale.Hud.Vehicles;
using Mirevale.LevelObjects.Fire;
using Mirevale.LevelObjects.Goals;
using Mirevale.LevelObjects.Triggers;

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

    /// <summary>In metres: whoever walks gets over a hurdle and down from an edge so high, and reaches so far up. No fire may be so near.</summary>
    const float Hurdle = 0.6f, Edge = 3, UpperReach = 3, Heat = 1.5f;

    /// <summary>In metres: a flag so much lower is best fallen to, and whoever is so much deeper has done something.</summary>
    const float Deep = 5;

    /// <summary>In metres: whoever has somebody to beat within so many is in the middle of a fight.</summary>
    const float Fight = 18;

    /// <summary>Before he is told to get up, whoever still has his way below him is so often told to roll on.</summary>
    const int Rolls = 6;

    static readonly LayerSet Cover = Layers.Set("ground");

    public SceneObject Buttons;
    public SceneObject Hint;

    /// <summary>One of the buttons: only there while it is needed.</summary>
    public MButton FetchButton;

    /// <summary>Shown on the hint while it leads back.</summary>
    public SceneObject MainKey;

    /// <summary>Of the buttons, which have them only while the hint stands and no yellow button needs them.</summary>
    readonly List<ButtonKey> _mainKeys = [];
    readonly List<ButtonKey> _others = [];
    readonly List<PressurePlate> _plates = [];
    readonly List<MapEvent> _zones = [];
    readonly List<FireArea> _fires = [];

    /// <summary>Of the stages that he can walk into.</summary>
    readonly List<ColliderTrigger> _entrances = [];
    Vector2 _place;
    bool _walks;
    float _untilHop;
    int _hops;

    /// <summary>He has lain, ridden or walked on the spot for too long.</summary>
    public bool IsNeeded { get; private set; }

    /// <summary>Found once a frame: it takes many looks around.</summary>
    public Advice Advice { get; private set; }

    /// <summary>The first that would help him.</summary>
    Advice FindAdvice() =>
        !IsNeeded ? Advice.None
        : IsLying && (!GameSystem.IsRestartable || HasWayAhead || HasFoeInSight) ? Advice.GetUp
        : IsLying && HasFlagBelow && !GrowsStiff ? (_hops > Rolls ? Advice.GetUp : Advice.RollOn)
        : _walks && HasFoeInSight && GameplayUI.inst.RagdollControls.OffersWeapon ? Advice.Shoot
        : GameplayUI.inst.RagdollControls.OffersRide ? Advice.Ride
        : (GameSystem.IsRestartable || IsToBeFetched) && !GrowsStiff && !HasTriedNothing ? Advice.TryAgain
        : Advice.None;

    /// <summary>Where nobody can start over a lifeguard sees to whoever lies, but takes nobody off his seat. Whoever is chased can only drive on.</summary>
    static bool IsToBeFetched => !GameSystem.IsRestartable && SPlayer.instance.controller.IsMountedOnVehicle && GameplayUI.inst.CurrentScreen is not VehicleControlScreen_Chase;

    /// <summary>Straight below the stage that dropped him, or on what he hasn't driven off yet: he would only find himself there again.</summary>
    bool HasTriedNothing =>
        LevelController.instance.CheckpointStage.Value is { Type: StageType.Ragdoll or StageType.Vehicle } stage && MathF.Abs(_place.X - stage.Object.Position.X) < Reach && stage.Object.Position.Y - _place.Y < Deep;

    /// <summary>Or limp: where his way depends on that, he lies on purpose until he does, and the level tells him.</summary>
    static bool GrowsStiff => GameSystem.inst.CurrentLevelInfo.modificators.NeedsStiffnessController;

    /// <summary>Neither on his legs nor on a seat.</summary>
    static bool IsLying => SPlayer.instance.controller is { RagdollState.Value: StickRagdollState.Ragdoll, IsMountedOnVehicle: false };

    /// <summary>To a flag, a foe or a stage, if he gets up and walks.</summary>
    bool HasWayAhead
    {
        get
        {
            Vector2 place = SPlayer.instance.controller.GetCurrentRootT().Position, pace = new(SUtils.ToInt(GameSystem.inst.WayOn(place.X)), 0);
            List<Vector2> goals = [.. Flags.Concat(Foes).Concat(_entrances.Select(static entrance => entrance.Object).Where(static entrance => entrance.ActiveInScene)).Select(static goal => goal.Position)];
            while (goals.Exists(goal => (goal.X - place.X) * pace.X > 0) && CanStep(ref place, pace))
                if (goals.Exists(goal => MathF.Abs(goal.X - place.X) < 1 && goal.Y - place.Y is > -Hurdle and < UpperReach))
                    return true;
            return false;
        }
    }

    static bool HasFoeInSight => Foes.Any(static foe => IsInSight(WayTo(foe)));

    static bool HasFlagBelow => Flags.Select(WayTo).Any(static way => way.Y < -Deep && way.Y < -MathF.Abs(way.X));

    /// <summary>Those that he still has to reach.</summary>
    static IEnumerable<SceneObject> Flags => GameSystem.inst.Flags.Where(static flag => !flag.IsActivated).Select(static flag => flag.Object);

    /// <summary>Where there are flags, one can leave them alone.</summary>
    static IEnumerable<SceneObject> Foes => GameSystem.inst.Flags.Count == 0 ? GameSystem.inst.Foes.Select(static foe => foe.controller.GetCurrentRootT()) : [];

    /// <summary>Against no wall, into no gap and no fire, and on soap only downhill.</summary>
    bool CanStep(ref Vector2 place, Vector2 pace)
    {
        Vector2 knee = place + new Vector2(0, Hurdle);
        if (Physics.Ray(knee, pace, pace.Length(), Cover, out _) || !Physics.Ray(knee + pace, -Vector2.UnitY, Hurdle + Edge, Cover, out RayHit floor))
            return false;
        place = floor.Point;
        bool slips = floor.Collider.Surface.Friction <= LevelParts.Slippery.Friction && Vector2.Dot(floor.Normal, pace) <= 0;
        return !slips && !_fires.Exists(fire => Vector2.Distance(fire.Object.Position, floor.Point) < Heat);
    }

    static bool IsInSight(Vector2 way) => way.Length() < Fight && !Physics.Ray(SPlayer.instance.controller.GetCurrentRootT().Position + new Vector2(0, Hurdle), way, way.Length(), Cover, out _);

    static Vector2 WayTo(SceneObject goal) => goal.Position - SPlayer.instance.controller.GetCurrentRootT().Position;

    /// <summary>It may well carry him on.</summary>
    bool IsSomethingToCome => _plates.Exists(static plate => plate.MayYetWin) || _zones.Exists(static zone => zone.isInvokingSomeEvent);

    protected override void OnCreated()
    {
        Buttons.AllBelow(_mainKeys, inactive: true);
        _mainKeys.RemoveAll(static key => key.Action == InputAction.Retry);
    }

    protected override void OnEnabled()
    {
        Scenes.All(_plates);
        Scenes.All(_zones);
        Scenes.All(_fires);
        Scenes.All(_entrances, inactive: true);
        WaitAnew(Patience);
        FetchButton.Object.Active = Hint.Active = false;
        LendMainKeys(false);
    }

    protected override void OnFrame()
    {
        SController player = SPlayer.instance.controller;
        Vector2 place = player.GetCurrentRootT().Position;
        bool walks = player.RagdollState.Value == StickRagdollState.Walk, hops = false;
        if (walks != _walks || !IsLeftAlone(player) || GetsOn(place) || IsSomethingToCome)
        {
            (_place, _walks) = (place, walks);
            WaitAnew(IsToBeFetched ? GameSystem.inst.LevelTypeInfo.Patience : walks ? WalkingPatience : player.IsMountedOnVehicle ? RidingPatience : Patience);
        }
        else if (!IsNeeded && Slides(player))
            _untilHop = Math.Max(_untilHop - Clock.RealDelta, Settling);
        else if (!Clock.IsHeld && (_untilHop -= Clock.RealDelta) <= 0)
            (_untilHop, _hops, IsNeeded, hops) = (Pause, _hops + 1, true, true);
        Advice = FindAdvice();
        Hint.Active = Advice == Advice.TryAgain;
        if (hops && Hint.Active)
            Buttons.PunchScale(new(0.35f), 0.6f, vibrato: 6, elasticity: 0.3f);
        FetchButton.Object.Active = Hint.Active && IsToBeFetched;
        LendMainKeys(Hint.Active && !HasYellowButton());
    }

    /// <summary>Nothing else takes care of him, and the camera shows him.</summary>
    static bool IsLeftAlone(SController player) => LevelWaits && IsIdle(player) && !CameraFollow.inst!.LooksAway;

    /// <summary>No stage moves him, and no lifeguard comes at once.</summary>
    static bool LevelWaits => GameSystem.inst is { State: GameState.Gameplay, CanExecuteReturnCheckpoint: true, LevelTypeInfo.Patience: 0 or > RidingPatience };

    /// <summary>He doesn't fly as he likes, and nothing carries him. Nor does he hang on something: there he may wait for his moment, and can let go.</summary>
    static bool IsIdle(SController player) =>
        player.State.Value == SCState.physics && !GameplayUI.inst.RagdollControls.IsFlying && !player.physicsController.isHanging && player.CurrentVehicle is not Vehicle { MainRb.Kinematic: true };

    bool GetsOn(Vector2 place) => Vector2.Distance(place, _place) > (_walks ? WalkingReach : Reach) || _walks && ToFlag(place) < ToFlag(_place) - Approach;

    static bool Slides(SController player) => IsLying && player.physicsController.GetRootVelocity().Length() > Sliding;

    /// <summary>Metres to the nearest that he still has to reach.</summary>
    static float ToFlag(Vector2 place) =>
        Flags.Select(flag => Vector2.Distance(flag.Position, place)).DefaultIfEmpty().Min();

    void LendMainKeys(bool lend)
    {
        MainKey.Active = lend;
        foreach (ButtonKey key in _mainKeys)
            key.Enabled = lend;
    }

    /// <summary>Such as the gas of what he rides.</summary>
    bool HasYellowButton()
    {
        GameplayUI.inst.ControlScreensContainer.Object.AllBelow(_others);
        return _others.Exists(static key => key is { Enabled: true, Action: InputAction.Shoot });
    }

    void WaitAnew(float patience) => (_untilHop, _hops, IsNeeded, Advice) = (patience, 0, false, Advice.None);
}

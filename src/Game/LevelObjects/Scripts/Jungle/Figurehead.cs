using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Hud;
using Mirevale.LevelObjects.Fluids;
using Mirevale.LevelObjects.LooseObjects;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>Whoever swims before the bow rides on it like a carved mermaid. He lies low, until he stands up for a moment, or for as long as he is asked to. Its origin is where his hips are.</summary>
public class Figurehead : LevelHelper, ITriggerListener
{
    /// <summary>Game seconds: for so long he stands, and so long after a fall the bow takes nobody.</summary>
    const double StandingTime = 2.6, RemountDelay = 2;

    /// <summary>In game seconds: whoever was swept off sees the boat leave.</summary>
    const float SweptOffDelay = 1.5f;

    /// <summary>In degrees forwards.</summary>
    const float LyingAngle = 78, StandingAngle = 0;

    /// <summary>In metres, and metres a second: so much higher are his hips when he stands.</summary>
    const float StandingHeight = 0.5f, RiseSpeed = 2;

    /// <summary>So far a step brings him nearer to his place, in metres. All at once he would be seen to hop.</summary>
    const float PullStep = 0.15f;

    /// <summary>In metres: only the first stage has one.</summary>
    const float RunUpLength = 6;

    /// <summary>In metres: from farther off he doesn't see the boat come. In game seconds.</summary>
    const float MaxMooringDistance = 25, DriftTime = 1.2f;

    /// <summary>In metres a second, added to the boat's speed when that bursts below his feet.</summary>
    static readonly Vector2 EjectVelocity = new(2, 4);

    const string LyingClip = "stunt_superhero_0", StandingClip = "cheer";

    readonly List<Collider> _hullColliders = [];
    Boat _boat;
    RocketBoat _rockets;
    HingeJoint? _seat;
    bool _isStanding, _isSweptOff, _isAshore;
    double _lieDownTime, _nextMountTime;
    float _hipHeight;

    /// <summary>From his place to where he still is.</summary>
    Vector2 _seatOffset;

    static SController? Figure => SController.PlayerFigure;

    public void TriggerStays(Collider own, Collider other)
    {
        if (_seat == null && Clock.Now > _nextMountTime && SPlayer.Of(other) is { controller: { State.Value: SCState.physics, condition: SCondition.alive } figure } && !figure.physicsController.IsGrabbed.Value)
            Mount(figure);
    }

    protected override void OnStarted()
    {
        _boat = GetInParents<Boat>()!;
        _boat.GetAllInChildren(_hullColliders);
        _rockets = _boat.GetInChildren<RocketBoat>()!;
        _rockets.OnBurst += Eject;
        this.Listen<OnInGameRestartEvent>(_ => Dismount());
    }

    protected override void OnFixedStep()
    {
        StageController? stage = Figure == null ? null : LevelController.instance.CurrentStage.Value;
        if (stage != null && !_isAshore)
            Moor(stage, LevelController.instance.InitializationStage);
        _isAshore = stage != null;
        if (_seat == null)
            return;
        if (Figure is not { condition: SCondition.alive, State.Value: SCState.physics } figure || figure.physicsController.IsGrabbed.Value)
        {
            Dismount();
            return;
        }
        if (_isSweptOff)
        {
            figure.movement.GoLimp();
            Dismount();
            GameSystem.inst.ForgiveFall(SweptOffDelay);
            return;
        }
        bool isStandPressed = GameplayUI.inst.RagdollControls.StandupButton.IsPressed.Value, shouldStand = isStandPressed || figure.RagdollState.Value == StickRagdollState.Walk;
        if (shouldStand && !_isStanding)
            Stand(figure);
        else if (_isStanding && (!shouldStand || Clock.Now > _lieDownTime && !isStandPressed && !_rockets.IsFlying))
            Lie(figure);
        _hipHeight = Math.Clamp(_hipHeight + (_isStanding ? RiseSpeed : -RiseSpeed) * Clock.Step, 0, StandingHeight);
        if (_seatOffset != default)
            PullToSeat(figure.physicsController);
        _seat.OtherAnchor = _boat.Object.ToLocal(Object.Position + _seatOffset) + new Vector2(0, _hipHeight);
    }

    /// <summary>Wherever he goes ashore it drifts to the place below him, and rights itself on the way.</summary>
    void Moor(StageController stage, StageController first)
    {
        SceneObject boat = _boat.Object;
        Tween.Stop(boat);
        (Vector2 startPosition, float angle) = (boat.Position, Geometry.NormalizeAngle(boat.Angle));
        _boat.Get<RestartableBody>()!.OnLevelRestart();
        if (stage != first)
            boat.Position += new Vector2(stage.Object.Position.X - first.Object.Position.X - RunUpLength, 0);
        Vector2 mooringPosition = boat.Position;
        if (Vector2.Distance(startPosition, mooringPosition) > MaxMooringDistance)
            return;
        (boat.Position, boat.Angle, _boat.Rb.Kinematic) = (startPosition, angle, true);
        boat.TweenAngle(0, DriftTime).With(Ease.InOutSine);
        boat.TweenPosition(mooringPosition, DriftTime).With(Ease.InOutSine).Then(() => _boat.Rb.Kinematic = false);
    }

    void Mount(SController figure)
    {
        SPController body = figure.physicsController;
        SPhysicsLimb hip = body.GetPhysicsLimb("spine0")!;
        _seatOffset = hip.t.Position - Object.Position;
        body.LimbsRbAction(limb => limb.Velocity = _boat.Rb.Velocity);
        body.EnableCollisonWith(_hullColliders, false);
        _seat = new HingeJoint { OtherBody = _boat.Rb, Anchor = default, OtherAnchor = _boat.Object.ToLocal(hip.t.Position) };
        _hipHeight = 0;
        hip.t.Add(_seat);
        figure.OnLimbCollisionEvent += OnLimbCollision;
        Lie(figure);
    }

    void PullToSeat(SPController body)
    {
        Vector2 step = _seatOffset * Math.Min(1, PullStep / _seatOffset.Length());
        body.LimbsRbAction(limb => limb.Object.Position -= step);
        _seatOffset -= step;
    }

    /// <summary>A bough sweeps off whoever stands.</summary>
    void OnLimbCollision(LimbCollisionInfo info, float healthBefore) => _isSweptOff |= _isStanding && info.c.Other.Object.Layer == Layers.Number("ground");

    void Lie(SController figure)
    {
        _isStanding = false;
        figure.movement.GoLimp();
        figure.movement.PlayStuntHard(LyingClip);
        figure.physicsController.SetStabilizationLimbsJoints(LyingAngle, spring: 1000, damper: 0.2f, maxForce: null);
    }

    void Stand(SController figure)
    {
        (_isStanding, _lieDownTime) = (true, Clock.Now + StandingTime);
        figure.movement.Walk(StandingClip, StandingAngle);
    }

    /// <summary>Only who lies still goes down with the boat.</summary>
    void Eject()
    {
        if (_seat == null || !_isStanding && Figure!.movement.torqueInput == 0)
            return;
        Vector2 speed = _boat.Rb.Velocity + EjectVelocity;
        Dismount();
        Figure!.movement.GoLimp();
        Figure.movement.PlayStuntHard(FigureMovement.StretchedClip);
        Figure.physicsController.LimbsRbAction(limb => limb.Velocity = speed);
    }

    void Dismount()
    {
        if (_seat == null)
            return;
        _seat.Destroy();
        (_seat, _isStanding, _isSweptOff, _nextMountTime) = (null, false, false, Clock.Now + RemountDelay);
        if (Figure is not { } figure)
            return;
        figure.OnLimbCollisionEvent -= OnLimbCollision;
        figure.physicsController.EnableCollisonWith(_hullColliders, true);
    }

    [Template("Prefabs/Scripts/Figurehead")]
    static SceneObject Build() => new("Figurehead", layer: "zone") { new Figurehead(), new Collider(Shape.Box(1.6f, 2.4f, new(0.6f, -0.6f))) { IsTrigger = true } };
}

using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Hud;
using Mirevale.LevelObjects.Fluids;
using Mirevale.LevelObjects.LooseObjects;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>Lets the player ride on the bow of a boat like a figurehead, lying down or briefly standing up. The origin is at the figure's hips.</summary>
public class Figurehead : LevelHelper, ITriggerListener
{
    const double StandingTime = 2.6,   // seconds before the figure lies down again
        RemountDelay = 2;   // seconds after leaving the bow before the player can get back on
    const float SweptOffDelay = 1.5f;   // seconds the player watches the boat leave after being swept off
    const float LyingAngle = 78, StandingAngle = 0;   // degrees forwards
    const float StandingHeight = 0.5f,   // metres the hips rise when the figure stands up
        RiseSpeed = 2;   // m/s
    const float PullStep = 0.15f;   // metres the figure is pulled towards its seat per physics step; moving it all at once would be noticeable
    const float RunUpLength = 6;   // metres; only the first stage has a run-up
    const float MaxMooringDistance = 25,   // metres; from farther away, the boat jumps to the stage unseen
        DriftTime = 1.2f;   // seconds

    static readonly Vector2 EjectVelocity = new(2, 4);   // m/s, relative to the boat when it explodes

    const string LyingClip = "stunt_superhero_0", StandingClip = "cheer";

    readonly List<Collider> _hullColliders = [];
    Boat _boat;
    RocketBoat _rockets;
    HingeJoint? _seat;
    bool _isStanding, _isSweptOff, _isAshore;
    double _lieDownTime, _nextMountTime;
    float _hipHeight;
    Vector2 _seatOffset;   // how far the hips still are from the seat

    static SController? Figure => SController.PlayerFigure;

    public void TriggerStays(Collider own, Collider other)
    {
        if (_seat == null && Clock.Now > _nextMountTime && SPlayer.FromHip(other) is { controller: { State.Value: SCState.physics, condition: SCondition.alive } figure } && !figure.physicsController.IsGrabbed.Value)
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
            StandUp(figure);
        else if (_isStanding && (!shouldStand || Clock.Now > _lieDownTime && !isStandPressed && !_rockets.IsFlying))
            LieDown(figure);
        _hipHeight = Math.Clamp(_hipHeight + (_isStanding ? RiseSpeed : -RiseSpeed) * Clock.Step, 0, StandingHeight);
        if (_seatOffset != default)
            PullToSeat(figure.physicsController);
        _seat.OtherAnchor = _boat.Object.ToLocal(Object.Position + _seatOffset) + new Vector2(0, _hipHeight);
    }

    /// <summary>Makes the boat drift to the stage the player has reached, righting itself on the way.</summary>
    void Moor(StageController stage, StageController firstStage)
    {
        SceneObject boat = _boat.Object;
        Tween.Stop(boat);
        (Vector2 startPosition, float angle) = (boat.Position, Geometry.NormalizeAngle(boat.Angle));
        _boat.Get<RestartableBody>()!.OnLevelRestart();
        if (stage != firstStage)
            boat.Position += new Vector2(stage.Object.Position.X - firstStage.Object.Position.X - RunUpLength, 0);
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
        LieDown(figure);
    }

    void PullToSeat(SPController body)
    {
        Vector2 step = _seatOffset * Math.Min(1, PullStep / _seatOffset.Length());
        body.LimbsRbAction(limb => limb.Object.Position -= step);
        _seatOffset -= step;
    }

    /// <summary>Sweeps the player off the bow if the standing figure hits something solid, such as a bough.</summary>
    void OnLimbCollision(LimbCollisionInfo info, float healthBefore) => _isSweptOff |= _isStanding && info.c.Other.Object.Layer == Layers.GetNumber("ground");

    void LieDown(SController figure)
    {
        _isStanding = false;
        figure.movement.GoLimp();
        figure.movement.PlayStuntHard(LyingClip);
        figure.physicsController.SetStabilizationLimbsJoints(LyingAngle, spring: 1000, damper: 0.2f, maxForce: null);
    }

    void StandUp(SController figure)
    {
        (_isStanding, _lieDownTime) = (true, Clock.Now + StandingTime);
        figure.movement.Walk(StandingClip, StandingAngle);
    }

    /// <summary>Throws the player off the exploding boat, unless the figure is lying still.</summary>
    void Eject()
    {
        if (_seat == null || !_isStanding && Figure!.movement.torqueInput == 0)
            return;
        Vector2 velocity = _boat.Rb.Velocity + EjectVelocity;
        Dismount();
        Figure!.movement.GoLimp();
        Figure.movement.PlayStuntHard(FigureMovement.StretchedClip);
        Figure.physicsController.LimbsRbAction(limb => limb.Velocity = velocity);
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

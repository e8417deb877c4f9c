using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Gameplay.Stages;
using Mirevale.Hud;
using Mirevale.LevelObjects.Fluids;
using Mirevale.LevelObjects.Loose;

namespace Mirevale.LevelObjects.Scripts.Jungle;

/// <summary>Whoever swims before the bow rides on it like a carved mermaid. He lies low, until he stands up for a moment, or for as long as he is asked to. Its origin is where his hips are.</summary>
public class Figurehead : LevelHelper, ITriggerListener
{
    /// <summary>Game seconds: for so long he stands, and so long after a fall the bow takes nobody.</summary>
    const double StandingTime = 2.6, Rest = 2;

    /// <summary>In game seconds: whoever was swept off sees the boat leave.</summary>
    const float LastLook = 1.5f;

    /// <summary>In degrees forwards.</summary>
    const float Low = 78, High = 0;

    /// <summary>In metres, and metres a second: so much higher are his hips when he stands.</summary>
    const float Legs = 0.5f, Rise = 2;

    /// <summary>So far a step brings him nearer to his place, in metres. All at once he would be seen to hop.</summary>
    const float Pull = 0.15f;

    /// <summary>In metres: only the first stage has one.</summary>
    const float RunUp = 6;

    /// <summary>In metres: from farther off he doesn't see the boat come. In game seconds.</summary>
    const float Sight = 25, DriftTime = 1.2f;

    /// <summary>In metres a second, added to the boat's speed when that bursts below his feet.</summary>
    static readonly Vector2 Throw = new(2, 4);

    const string Lying = "stunt_superhero_0", Upright = "cheer";

    readonly List<Collider> _hull = [];
    Boat _boat;
    RocketBoat _rockets;
    HingeJoint? _seat;
    bool _stands, _isSweptOff, _isAshore;
    double _liesAt, _freeAt;
    float _height;

    /// <summary>From his place to where he still is.</summary>
    Vector2 _away;

    static SController? Figure => SController.Played;

    public void TriggerStays(Collider own, Collider other)
    {
        if (_seat == null && Clock.Now > _freeAt && SPlayer.Of(other) is { controller: { State.Value: SCState.physics, condition: SCondition.alive } figure } && !figure.physicsController.IsGrabbed.Value)
            Take(figure);
    }

    protected override void OnStarted()
    {
        _boat = GetInParents<Boat>()!;
        _boat.GetAllInChildren(_hull);
        _rockets = _boat.GetInChildren<RocketBoat>()!;
        _rockets.OnBurst += ThrowOff;
        this.Listen<OnInGameRestartEvent>(_ => LetGo());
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
            LetGo();
            return;
        }
        if (_isSweptOff)
        {
            figure.moves.Slacken();
            LetGo();
            GameSystem.inst.ForgiveFall(LastLook);
            return;
        }
        bool isAsked = GameplayUI.inst.RagdollControls.StandupButton.IsPressed.Value, standsUp = isAsked || figure.RagdollState.Value == StickRagdollState.Walk;
        if (standsUp && !_stands)
            Stand(figure);
        else if (_stands && (!standsUp || Clock.Now > _liesAt && !isAsked && !_rockets.IsFlying))
            Lie(figure);
        _height = Math.Clamp(_height + (_stands ? Rise : -Rise) * Clock.Step, 0, Legs);
        if (_away != default)
            Draw(figure.physicsController);
        _seat.OtherAnchor = _boat.Object.ToLocal(Object.Position + _away) + new Vector2(0, _height);
    }

    /// <summary>Wherever he goes ashore it drifts to the place below him, and rights itself on the way.</summary>
    void Moor(StageController stage, StageController first)
    {
        SceneObject boat = _boat.Object;
        Tween.Stop(boat);
        (Vector2 place, float angle) = (boat.Position, Geometry.NormalizeAngle(boat.Angle));
        _boat.Get<StartsOver>()!.OnLevelRestart();
        if (stage != first)
            boat.Position += new Vector2(stage.Object.Position.X - first.Object.Position.X - RunUp, 0);
        Vector2 berth = boat.Position;
        if (Vector2.Distance(place, berth) > Sight)
            return;
        (boat.Position, boat.Angle, _boat.Rb.Kinematic) = (place, angle, true);
        boat.TweenAngle(0, DriftTime).With(Ease.InOutSine);
        boat.TweenPosition(berth, DriftTime).With(Ease.InOutSine).Then(() => _boat.Rb.Kinematic = false);
    }

    void Take(SController figure)
    {
        SPController body = figure.physicsController;
        SPhysicsLimb hip = body.GetPhysicsLimb("spine0")!;
        _away = hip.t.Position - Object.Position;
        body.LimbsRbAction(limb => limb.Velocity = _boat.Rb.Velocity);
        body.EnableCollisonWith(_hull, false);
        _seat = new HingeJoint { OtherBody = _boat.Rb, Anchor = default, OtherAnchor = _boat.Object.ToLocal(hip.t.Position) };
        _height = 0;
        hip.t.Add(_seat);
        figure.OnLimbCollisionEvent += OnBlow;
        Lie(figure);
    }

    void Draw(SPController body)
    {
        Vector2 step = _away * Math.Min(1, Pull / _away.Length());
        body.LimbsRbAction(limb => limb.Object.Position -= step);
        _away -= step;
    }

    /// <summary>A bough sweeps off whoever stands.</summary>
    void OnBlow(LimbCollisionInfo info, float healthBefore) => _isSweptOff |= _stands && info.c.Other.Object.Layer == Layers.Number("ground");

    void Lie(SController figure)
    {
        _stands = false;
        figure.moves.Slacken();
        figure.moves.PlayStuntHard(Lying);
        figure.physicsController.SetStabilizationLimbsJoints(Low, spring: 1000, damper: 0.2f, maxForce: null);
    }

    void Stand(SController figure)
    {
        (_stands, _liesAt) = (true, Clock.Now + StandingTime);
        figure.moves.Walk(Upright, High);
    }

    /// <summary>Only who lies still goes down with the boat.</summary>
    void ThrowOff()
    {
        if (_seat == null || !_stands && Figure!.moves.torqueInput == 0)
            return;
        Vector2 speed = _boat.Rb.Velocity + Throw;
        LetGo();
        Figure!.moves.Slacken();
        Figure.moves.PlayStuntHard(Moves.Stretched);
        Figure.physicsController.LimbsRbAction(limb => limb.Velocity = speed);
    }

    void LetGo()
    {
        if (_seat == null)
            return;
        _seat.Destroy();
        (_seat, _stands, _isSweptOff, _freeAt) = (null, false, false, Clock.Now + Rest);
        if (Figure is not { } figure)
            return;
        figure.OnLimbCollisionEvent -= OnBlow;
        figure.physicsController.EnableCollisonWith(_hull, true);
    }

    [Template("Prefabs/Scripts/Figurehead")]
    static SceneObject Build() => new("Figurehead", layer: "zone") { new Figurehead(), new Collider(Shape.Box(1.6f, 2.4f, new(0.6f, -0.6f))) { IsTrigger = true } };
}

using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Movers;

/// <summary>Rotates its object at a constant or increasing speed.</summary>
public class Rotate : Component
{
    public float _speed = 180;   // degrees per second counter-clockwise, at the start
    public float _speedOverTime,   // degrees per second²
        _maxSpeed;   // degrees per second; unlimited if 0 or less

    /// <summary>Whether to multiply the speed by <see cref="_speedCurve"/>, which repeats every <see cref="_curveTime"/> seconds.</summary>
    public bool _useSpeedCurve;
    public Curve _speedCurve = new(new CurveKey(0, 1), new CurveKey(1, 1));
    public float _curveTime = 10;
    public bool _unscaledTime;

    /// <summary>Whether to rotate <see cref="_rigidbody"/> instead of just the object, so it pushes and carries whatever it touches.</summary>
    public bool _isRigidbody;
    public Body? _rigidbody;

    float _time, _currentSpeed;

    public void CalculateCurrentSpeed(float delta)
    {
        float speed = _currentSpeed + _speedOverTime * delta;
        _currentSpeed = _maxSpeed > 0 ? Math.Min(speed, _maxSpeed) : speed;
    }

    /// <summary>Returns how many degrees to turn in <paramref name="delta"/> seconds.</summary>
    public float GetSpeedFromCurve(float delta) => _currentSpeed * delta * _speedCurve.Evaluate(_time % _curveTime / _curveTime);

    protected override void OnStarted() => _currentSpeed = _speed;

    protected override void OnFrame()
    {
        if (!_isRigidbody)
            Object.LocalAngle += GetRotationStep();
    }

    protected override void OnFixedStep()
    {
        if (_isRigidbody)
            _rigidbody!.RotateTo(_rigidbody.Object.Angle + GetRotationStep());
    }

    float GetRotationStep()
    {
        float delta = _unscaledTime ? Clock.RealDelta : Clock.Delta;
        _time += delta;
        CalculateCurrentSpeed(delta);
        return _useSpeedCurve ? GetSpeedFromCurve(delta) : _currentSpeed * delta;
    }

    /// <summary>Creates a rotating sprite without collisions, e.g. a wheel or a cog. Levels set the sprite.</summary>
    [Template("Prefabs/View/TurningPicture")]
    static SceneObject BuildTurningPicture() => new("TurningPicture") { new Rotate { _speed = -20 }, LevelParts.CreatePicture("Props/mill#sails", -61) };

    /// <summary>Creates the solid sails of a windmill. The origin is the hub.</summary>
    [Template("Prefabs/LevelObjects/Sails")]
    static SceneObject BuildSails()
    {
        var body = new Body { Kinematic = true };
        var sails = new SceneObject("Sails") { new Rotate { _speed = -30, _isRigidbody = true, _rigidbody = body }, body, LevelParts.CreatePicture("Movers/sails", -40), new Collider(Shape.Circle(0.42f)) };
        for (int turn = 0; turn < 360; turn += 90)
        {
            sails.Add(new Collider(Shape.Box(1.2f, 3.45f, Geometry.Direction(90 + turn) * 2.83f, turn)));
            sails.Add(new Collider(Shape.Box(0.28f, 0.9f, Geometry.Direction(90 + turn) * 0.75f, turn)));
        }
        return sails;
    }
}

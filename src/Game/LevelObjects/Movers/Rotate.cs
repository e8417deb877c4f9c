using Mirevale.Gameplay;

namespace Mirevale.LevelObjects.Movers;

/// <summary>Turns a wheel, a sail or a platform, at once or faster and faster.</summary>
public class Rotate : Component
{
    /// <summary>At first, in degrees a second; counter-clockwise.</summary>
    public float _speed = 180;

    /// <summary>By how much it gets faster in a second. At 0 or below, _maxSpeed sets no end to it.</summary>
    public float _speedOverTime, _maxSpeed;

    /// <summary>Multiplies the speed, over and over again within so many seconds.</summary>
    public bool _useSpeedCurve;
    public Curve _speedCurve = new(new CurveKey(0, 1), new CurveKey(1, 1));
    public float _curveTime = 10;
    public bool _unscaledTime;

    /// <summary>Carries and hits what it touches.</summary>
    public bool _isRigidbody;
    public Body? _rigidbody;

    float _time, _currentSpeed;

    public void CalculateCurrentSpeed(float delta)
    {
        float speed = _currentSpeed + _speedOverTime * delta;
        _currentSpeed = _maxSpeed > 0 ? Math.Min(speed, _maxSpeed) : speed;
    }

    /// <summary>How many degrees it turns in so many seconds.</summary>
    public float GetSpeedFromCurve(float delta) => _currentSpeed * delta * _speedCurve.At(_time % _curveTime / _curveTime);

    protected override void OnStarted() => _currentSpeed = _speed;

    protected override void OnFrame()
    {
        if (!_isRigidbody)
            Object.LocalAngle += GetRotationStep();
    }

    protected override void OnFixedStep()
    {
        if (_isRigidbody)
            _rigidbody!.TurnTo(_rigidbody.Object.Angle + GetRotationStep());
    }

    float GetRotationStep()
    {
        float delta = _unscaledTime ? Clock.RealDelta : Clock.Delta;
        _time += delta;
        CalculateCurrentSpeed(delta);
        return _useSpeedCurve ? GetSpeedFromCurve(delta) : _currentSpeed * delta;
    }

    /// <summary>A wheel, a fan, a cog: the level names the picture. Nobody can touch it.</summary>
    [Template("Prefabs/View/TurningPicture")]
    static SceneObject Picture() => new("TurningPicture") { new Rotate { _speed = -20 }, LevelParts.Picture("Props/mill#sails", -61) };

    /// <summary>Of a windmill, and as hard as they look. Their origin is the hub.</summary>
    [Template("Prefabs/LevelObjects/Sails")]
    static SceneObject Sails()
    {
        var body = new Body { Kinematic = true };
        var sails = new SceneObject("Sails") { new Rotate { _speed = -30, _isRigidbody = true, _rigidbody = body }, body, LevelParts.Picture("Movers/sails", -40), new Collider(Shape.Circle(0.42f)) };
        for (int turn = 0; turn < 360; turn += 90)
        {
            sails.Add(new Collider(Shape.Box(1.2f, 3.45f, Geometry.Direction(90 + turn) * 2.83f, turn)));
            sails.Add(new Collider(Shape.Box(0.28f, 0.9f, Geometry.Direction(90 + turn) * 0.75f, turn)));
        }
        return sails;
    }
}

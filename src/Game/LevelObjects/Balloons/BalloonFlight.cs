using Mirevale.Equipment.Weapons.Projectiles;

namespace Mirevale.LevelObjects.Balloons;

/// <summary>Makes a hot-air balloon hover, sink under extra weight, and fly around wildly once it's torn.</summary>
public class BalloonFlight : Component
{
    public const float Radius = 1.8f;   // radius of the envelope, in metres
    public static readonly Vector2 Center = new(0, 2.44f);   // centre of the envelope, relative to the balloon's mouth

    public const float DeflateTime = 2.6f;   // seconds until a torn balloon is empty
    const float TautTime = 0.7f;   // seconds a torn balloon stays firm enough to tear other balloons on contact
    const float InitialSpeed = 14, SinkSpeed = 1.5f;   // m/s
    const float SinkPerSnowball = 0.8f;   // metres
    const float MaxSwerveAngle = 150,   // degrees, reached when the balloon is empty
        SwerveFrequency = 0.9f;   // swerves per second
    const float ClimbAngle = 50,   // degrees above horizontal, if the hole is in the side
        ClimbAngleVariation = 25;   // degrees steeper for a hole at the bottom, or shallower for a hole at the top
    const float RightingRate = 3,   // rad/s towards upright, per radian of tilt
        SpinSmoothing = 0.1f;   // fraction of the difference from the target spin corrected per physics step
    const float DeflatedScale = 0.3f;   // relative to full size

    /// <summary>The area torn balloons can fly in, in world space. Keeps them on screen and away from the highest balloon, which the player has to tear.</summary>
    static readonly Box FlightArea = new(new(-6, -100), new(27, 1));

    const float TopHeight = 4.2f;   // metres from the mouth to the top, where the rider sits

    public Body Envelope, Basket;
    public Collider EnvelopeCollider;
    public SceneObject VisualRoot;
    public SceneObject? Rider;   // sits on top of the balloon

    Vector2 _homePosition;
    float _targetSinkDepth, _sinkDepth;   // metres below the starting position
    float _holeAngle,   // direction from the envelope's centre to the hole, in degrees
        _flightAngle;   // flight direction without swerving, in degrees
    float? _timeSinceTorn;   // seconds; null while the balloon is intact

    /// <summary>Whether the balloon is torn but still firm enough to tear other balloons on contact.</summary>
    public bool IsTaut => _timeSinceTorn < TautTime;

    public void Sink(float distance) => _targetSinkDepth += distance;

    /// <summary>Sends the torn balloon flying, and moves <paramref name="leak"/> to the hole at <paramref name="hit"/>. Returns the direction of the escaping air in degrees, in local space.</summary>
    public float FlyOff(Vector2 hit, SceneObject leak)
    {
        (_timeSinceTorn, _holeAngle) = (0, Geometry.AngleOf(Object.ToLocal(hit) - Center));
        Vector2 holeDirection = Geometry.Direction(_holeAngle);
        leak.LocalPosition = Center + Radius * holeDirection;
        float climbAngle = ClimbAngle - ClimbAngleVariation * holeDirection.Y;
        _flightAngle = holeDirection.X < 0 ? climbAngle : 180 - climbAngle;
        (Basket.Kinematic, Envelope.HasGravity) = (false, true);
        VisualRoot.TweenScale(new(DeflatedScale), DeflateTime).With(Ease.InQuad);
        return _holeAngle;
    }

    /// <summary>Handles contacts of the envelope and the basket. Snowballs weigh the balloon down, and walls deflect it.</summary>
    public void HandleContact(Contact contact)
    {
        if (contact.Other.GetInParents<LauncherProjectile_Snowball>() != null)
            Sink(SinkPerSnowball);
        else if (contact is { OtherBody: null, Points: [var point, ..] } && Vector2.Dot(Geometry.Direction(_flightAngle), point.Normal) < 0)
            _flightAngle = Geometry.AngleOf(Vector2.Reflect(Geometry.Direction(_flightAngle), point.Normal));
    }

    protected override void OnStarted()
    {
        _homePosition = Basket.Object.Position;
        Rider?.SetParent(Object);
    }

    protected override void OnFixedStep()
    {
        if (_timeSinceTorn is not { } elapsed)
            Hover();
        else if (elapsed < DeflateTime)
            FlyErratically(elapsed);
    }

    void Hover()
    {
        double time = Clock.Now + _homePosition.X;
        _sinkDepth += Math.Clamp(_targetSinkDepth - _sinkDepth, -SinkSpeed * Clock.Step, SinkSpeed * Clock.Step);
        var sway = new Vector2(0.3f * (float)Math.Sin(0.7 * time), 0.22f * (float)Math.Sin(1.1 * time) - _sinkDepth);
        Basket.MoveTo(_homePosition + sway);
        Envelope.Spin += (-RightingRate * float.DegreesToRadians(Geometry.NormalizeAngle(Object.Angle)) - Envelope.Spin) * SpinSmoothing;
    }

    void FlyErratically(float elapsed)
    {
        float progress = elapsed / DeflateTime;
        Vector2 direction = Geometry.Direction(_flightAngle + MaxSwerveAngle * progress * MathF.Sin(elapsed * SwerveFrequency * MathF.Tau));
        Vector2 overshoot = Object.Position - Vector2.Clamp(Object.Position, FlightArea.Low, FlightArea.High);
        if (Vector2.Dot(direction, overshoot) > 0)
            direction = Vector2.Reflect(direction, Geometry.Normalize(overshoot));
        Envelope.Velocity = Vector2.Lerp(Envelope.Velocity, direction * InitialSpeed * (1 - 0.5f * progress), 0.2f);
        Envelope.Spin = 8 * float.DegreesToRadians(Geometry.NormalizeAngle(Geometry.AngleOf(direction) + 180 - _holeAngle - Object.Angle));
        Rider?.LocalPosition = new(0, TopHeight * VisualRoot.Scale.Y);
        _timeSinceTorn = elapsed + Clock.Step;
        if (_timeSinceTorn >= DeflateTime)
            EnvelopeCollider.Shape = Shape.Circle(DeflatedScale * Radius, DeflatedScale * Center);
    }
}

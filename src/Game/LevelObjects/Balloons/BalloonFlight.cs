using Mirevale.Equipment.Weapons.Projectiles;

namespace Mirevale.LevelObjects.Balloons;

/// <summary>How a balloon moves: it hovers, and sinks below what weighs on it. Through a hole it blows itself about the sky, away from the hole and ever more wildly, until it is empty.</summary>
public class BalloonFlight : Component
{
    /// <summary>Of the silk, in metres; and where its middle is, seen from its mouth.</summary>
    public const float Radius = 1.8f;
    public static readonly Vector2 Center = new(0, 2.44f);

    /// <summary>In game seconds: for so long air comes out, and for so long there is enough left to tear another one.</summary>
    public const float DeflateTime = 2.6f;
    const float TautTime = 0.7f;

    /// <summary>In metres a second, at first.</summary>
    const float InitialSpeed = 14, SinkSpeed = 1.5f;

    /// <summary>In metres: so far each snowball draws it down.</summary>
    const float SinkPerSnowball = 0.8f;

    /// <summary>By so many degrees it reels at last, so many times a second.</summary>
    const float MaxReelAngle = 150, ReelFrequency = 0.9f;

    /// <summary>In degrees: hot air rises, the more steeply the lower the hole.</summary>
    const float ClimbAngle = 50, ClimbAngleVariation = 25;

    /// <summary>Of the spin with which it comes upright again after a blow: a second for each radian, and so much of it in each step.</summary>
    const float UprightingRate = 3, SpinDamping = 0.1f;

    /// <summary>Of what is left of it.</summary>
    const float DeflatedScale = 0.3f;

    /// <summary>In the level: so far it flies to the sides, or nobody would see it, and so high: whoever hovers above that has to be hit himself.</summary>
    static readonly Box FlightArea = new(new(-6, -100), new(27, 1));

    /// <summary>Above its mouth, where somebody may sit.</summary>
    const float TopHeight = 4.2f;

    public Body Envelope, Basket;
    public Collider EnvelopeCollider;
    public SceneObject VisualRoot;

    /// <summary>Sits on its top.</summary>
    public SceneObject? Rider;

    Vector2 _homePosition;

    /// <summary>In metres: so far it is to sink, and has done so.</summary>
    float _targetSinkDepth, _sinkDepth;

    /// <summary>Seen from its middle, and which way it flew off first. In degrees.</summary>
    float _holeAngle, _flightAngle;

    /// <summary>In game seconds, since it has the hole.</summary>
    float? _timeSinceTorn;

    /// <summary>It flies off, and whatever it hits bursts sooner than it does.</summary>
    public bool IsTaut => _timeSinceTorn < TautTime;

    public void Sink(float distance) => _targetSinkDepth += distance;

    /// <summary>Moves the leak to where it was hit, and tells which way the air leaves, in degrees.</summary>
    public float FlyOff(Vector2 hit, SceneObject leak)
    {
        (_timeSinceTorn, _holeAngle) = (0, Geometry.AngleOf(Object.ToLocal(hit) - Center));
        Vector2 hole = Geometry.Direction(_holeAngle);
        leak.LocalPosition = Center + Radius * hole;
        float climbAngle = ClimbAngle - ClimbAngleVariation * hole.Y;
        _flightAngle = hole.X < 0 ? climbAngle : 180 - climbAngle;
        (Basket.Kinematic, Envelope.HasGravity) = (false, true);
        VisualRoot.TweenScale(new(DeflatedScale), DeflateTime).With(Ease.InQuad);
        return _holeAngle;
    }

    /// <summary>Its silk or basket does. Snow draws it down, and off a wall it flies on like a ball.</summary>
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
        Envelope.Spin += (-UprightingRate * float.DegreesToRadians(Geometry.NormalizeAngle(Object.Angle)) - Envelope.Spin) * SpinDamping;
    }

    void FlyErratically(float elapsed)
    {
        float progress = elapsed / DeflateTime;
        Vector2 direction = Geometry.Direction(_flightAngle + MaxReelAngle * progress * MathF.Sin(elapsed * ReelFrequency * MathF.Tau));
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

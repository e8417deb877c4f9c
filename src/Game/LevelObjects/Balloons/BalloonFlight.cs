using Mirevale.Equipment.Weapons.Projectiles;

namespace Mirevale.LevelObjects.Balloons;

/// <summary>How a balloon moves: it hovers, and sinks below what weighs on it. Through a hole it blows itself about the sky, away from the hole and ever more wildly, until it is empty.</summary>
public class BalloonFlight : Component
{
    /// <summary>Of the silk, in metres; and where its middle is, seen from its mouth.</summary>
    public const float Radius = 1.8f;
    public static readonly Vector2 Middle = new(0, 2.44f);

    /// <summary>In game seconds: for so long air comes out, and for so long there is enough left to tear another one.</summary>
    public const float BlowTime = 2.6f;
    const float TautTime = 0.7f;

    /// <summary>In metres a second, at first.</summary>
    const float Speed = 14, SinkSpeed = 1.5f;

    /// <summary>In metres: so far each snowball draws it down.</summary>
    const float SnowWeight = 0.8f;

    /// <summary>By so many degrees it reels at last, so many times a second.</summary>
    const float Reel = 150, ReelRate = 0.9f;

    /// <summary>In degrees: hot air rises, the more steeply the lower the hole.</summary>
    const float Climb = 50, ClimbChange = 25;

    /// <summary>Of the spin with which it comes upright again after a blow: a second for each radian, and so much of it in each step.</summary>
    const float Upright = 3, Calm = 0.1f;

    /// <summary>Of what is left of it.</summary>
    const float Shrivelled = 0.3f;

    /// <summary>In the level: so far it flies to the sides, or nobody would see it, and so high: whoever hovers above that has to be hit himself.</summary>
    static readonly Box Sky = new(new(-6, -100), new(27, 1));

    /// <summary>Above its mouth, where somebody may sit.</summary>
    const float Top = 4.2f;

    public Body Silk, Basket;
    public Collider Hull;
    public SceneObject Look;

    /// <summary>Sits on its top.</summary>
    public SceneObject? Rider;

    Vector2 _home;

    /// <summary>In metres: so far it is to sink, and has done so.</summary>
    float _weight, _sunk;

    /// <summary>Seen from its middle, and which way it flew off first. In degrees.</summary>
    float _hole, _way;

    /// <summary>In game seconds, since it has the hole.</summary>
    float? _blown;

    /// <summary>It flies off, and whatever it hits bursts sooner than it does.</summary>
    public bool IsTaut => _blown < TautTime;

    public void Sink(float metres) => _weight += metres;

    /// <summary>Moves the leak to where it was hit, and tells which way the air leaves, in degrees.</summary>
    public float FlyOff(Vector2 hit, SceneObject leak)
    {
        (_blown, _hole) = (0, Geometry.AngleOf(Object.ToLocal(hit) - Middle));
        Vector2 hole = Geometry.Direction(_hole);
        leak.LocalPosition = Middle + Radius * hole;
        float rise = Climb - ClimbChange * hole.Y;
        _way = hole.X < 0 ? rise : 180 - rise;
        (Basket.Kinematic, Silk.HasGravity) = (false, true);
        Look.TweenScale(new(Shrivelled), BlowTime).With(Ease.InQuad);
        return _hole;
    }

    /// <summary>Its silk or basket does. Snow draws it down, and off a wall it flies on like a ball.</summary>
    public void Touch(Contact contact)
    {
        if (contact.Other.GetInParents<LauncherProjectile_Snowball>() != null)
            Sink(SnowWeight);
        else if (contact is { OtherBody: null, Points: [var point, ..] } && Vector2.Dot(Geometry.Direction(_way), point.Normal) < 0)
            _way = Geometry.AngleOf(Vector2.Reflect(Geometry.Direction(_way), point.Normal));
    }

    protected override void OnStarted()
    {
        _home = Basket.Object.Position;
        Rider?.SetParent(Object);
    }

    protected override void OnFixedStep()
    {
        if (_blown is not { } blown)
            Hover();
        else if (blown < BlowTime)
            Whirl(blown);
    }

    void Hover()
    {
        double time = Clock.Now + _home.X;
        _sunk += Math.Clamp(_weight - _sunk, -SinkSpeed * Clock.Step, SinkSpeed * Clock.Step);
        var sway = new Vector2(0.3f * (float)Math.Sin(0.7 * time), 0.22f * (float)Math.Sin(1.1 * time) - _sunk);
        Basket.MoveTo(_home + sway);
        Silk.Spin += (-Upright * float.DegreesToRadians(Geometry.NormalizeAngle(Object.Angle)) - Silk.Spin) * Calm;
    }

    void Whirl(float blown)
    {
        float share = blown / BlowTime;
        Vector2 way = Geometry.Direction(_way + Reel * share * MathF.Sin(blown * ReelRate * MathF.Tau));
        Vector2 beyond = Object.Position - Vector2.Clamp(Object.Position, Sky.Low, Sky.High);
        if (Vector2.Dot(way, beyond) > 0)
            way = Vector2.Reflect(way, Geometry.Normalize(beyond));
        Silk.Velocity = Vector2.Lerp(Silk.Velocity, way * Speed * (1 - 0.5f * share), 0.2f);
        Silk.Spin = 8 * float.DegreesToRadians(Geometry.NormalizeAngle(Geometry.AngleOf(way) + 180 - _hole - Object.Angle));
        Rider?.LocalPosition = new(0, Top * Look.Scale.Y);
        _blown = blown + Clock.Step;
        if (_blown >= BlowTime)
            Hull.Shape = Shape.Circle(Shrivelled * Radius, Shrivelled * Middle);
    }
}

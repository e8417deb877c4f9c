namespace Mirevale.LevelObjects.Balloons;

/// <summary>How a balloon moves: it hovers, and sinks below what weighs on it. Through a hole it blows itself about the sky, away from the hole and ever more wildly, until it is empty.</summary>
public class BalloonFlight : Component
{
    /// <summary>Of the silk, in metres; and where its middle is, seen from its mouth.</summary>
    public const float Radius = 1.8f;
    public static readonly Vector2 Middle = new(0, 2.44f);

    /// <summary>In game seconds: for so long air comes out.</summary>
    public const float BlowTime = 2.6f;

    /// <summary>In metres a second, at first.</summary>
    const float Speed = 14, SinkSpeed = 1.5f;

    /// <summary>By so many degrees it reels at last, so many times a second.</summary>
    const float Reel = 150, ReelRate = 0.9f;

    /// <summary>In degrees: hot air rises, the more steeply the lower the hole.</summary>
    const float Climb = 50, ClimbChange = 25;

    /// <summary>Of what is left of it.</summary>
    const float Shrivelled = 0.3f;

    /// <summary>In the level: higher nobody would see it.</summary>
    const float Ceiling = 6;

    /// <summary>Above its mouth, where somebody may sit.</summary>
    const float Top = 4.2f;

    public Body Silk, Basket;
    public Collider Hull;
    public SceneObject Look;

    /// <summary>Sits on its top.</summary>
    public SceneObject? Rider;

    Vector2 _home, _basketHome;

    /// <summary>In metres: so far it is to sink, and has done so.</summary>
    float _weight, _sunk;

    /// <summary>Seen from its middle, and which way it flew off first. In degrees.</summary>
    float _hole, _way;

    /// <summary>In game seconds, since it has the hole.</summary>
    float? _blown;

    public void Sink(float metres) => _weight += metres;

    /// <summary>Moves the leak to where it was hit, and tells which way the air leaves, in degrees.</summary>
    public float FlyOff(Vector2 hit, SceneObject leak)
    {
        (_blown, _hole) = (0, Geometry.AngleOf(Object.ToLocal(hit) - Middle));
        Vector2 hole = Geometry.Direction(_hole);
        leak.LocalPosition = Middle + Radius * hole;
        float rise = Climb - ClimbChange * hole.Y;
        _way = hole.X < 0 ? rise : 180 - rise;
        Silk.Kinematic = Basket.Kinematic = false;
        Look.TweenScale(new(Shrivelled), BlowTime).With(Ease.InQuad);
        return _hole;
    }

    /// <summary>Off a wall, like a ball.</summary>
    public void Bounce(Contact contact)
    {
        if (contact is { OtherBody: null, Points: [var point, ..] } && Vector2.Dot(Geometry.Direction(_way), point.Normal) < 0)
            _way = Geometry.AngleOf(Vector2.Reflect(Geometry.Direction(_way), point.Normal));
    }

    protected override void OnStarted()
    {
        (_home, _basketHome) = (Object.Position, Basket.Object.Position);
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
        Silk.MoveTo(_home + sway);
        Basket.MoveTo(_basketHome + sway);
    }

    void Whirl(float blown)
    {
        float share = blown / BlowTime, way = _way + Reel * share * MathF.Sin(blown * ReelRate * MathF.Tau);
        if (Object.Position.Y > Ceiling)
            way = -Math.Abs(Geometry.Turn(way));
        Silk.Velocity = Vector2.Lerp(Silk.Velocity, Geometry.Direction(way) * Speed * (1 - 0.5f * share), 0.2f);
        Silk.Spin = 8 * float.DegreesToRadians(Geometry.Turn(way + 180 - _hole - Object.Angle));
        Rider?.LocalPosition = new(0, Top * Look.Scale.Y);
        _blown = blown + Clock.Step;
        if (_blown >= BlowTime)
            Hull.Shape = Shape.Circle(Shrivelled * Radius, Shrivelled * Middle);
    }
}

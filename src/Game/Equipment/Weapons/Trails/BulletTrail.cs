namespace Mirevale.Equipment.Weapons.Trails;

/// <summary>What is seen of a shot. It flies from the muzzle to where the shot ended; whom it meets there has been hit already.</summary>
public class BulletTrail : PoolObject
{
    public TrailVisual TrailRenderer;

    /// <summary>What flies ahead of the trail, pointing to the right. It isn't seen in the barrel, and is gone when it arrives.</summary>
    public SceneObject? Rend;

    float _speed, _flightTime;
    bool _hasHit;

    /// <summary>Where it ends. Set after <see cref="Init"/>.</summary>
    public BulletImpact? Impact { private get; set; }

    protected Vector2 Target { get; private set; }

    /// <summary>At length 1.</summary>
    protected Vector2 Direction { get; private set; }

    /// <summary>From 0 at the muzzle to 1 at the end.</summary>
    protected float Progress => 1 - TimeLeft / _flightTime;

    /// <summary>In game seconds: until it arrives, then until its trail has faded.</summary>
    protected float TimeLeft { get; private set; }

    /// <param name="speed">In metres a game second.</param>
    public void Init(Vector2 start, Vector2 end, float speed)
    {
        Target = end;
        Direction = Geometry.Normalize(end - start);
        _speed = speed;
        _hasHit = false;
        Impact = null;
        TimeLeft = _flightTime = Vector2.Distance(start, end) / speed;
        (Object.Position, Object.Angle) = (start, Geometry.AngleOf(Direction));
        TrailRenderer.Clear();
        Rend?.Active = false;
    }

    protected override void OnFrame()
    {
        if (_hasHit)
            UpdateAfterHit();
        else if (TimeLeft <= 0)
            Hit();
        else
        {
            Rend?.Active = true;
            Fly(Math.Min(TimeLeft, Clock.Delta));
        }
        TimeLeft -= Clock.Delta;
    }

    protected virtual void Fly(float deltaTime) => Object.Position += Direction * (_speed * deltaTime);

    protected virtual void Hit()
    {
        (_hasHit, TimeLeft) = (true, TrailRenderer.Lifetime);
        Rend?.Active = false;
        Impact?.Show(Object.Position);
    }

    /// <summary>In each frame after it has arrived.</summary>
    protected virtual void UpdateAfterHit()
    {
        if (TimeLeft <= 0)
            Push();
    }
}

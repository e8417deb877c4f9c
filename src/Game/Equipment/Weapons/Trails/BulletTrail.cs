namespace Mirevale.Equipment.Weapons.Trails;

/// <summary>Shows a shot flying to its target. Purely visual, because the target has already taken the damage.</summary>
public class BulletTrail : PoolObject
{
    public TrailVisual TrailRenderer;

    /// <summary>The visible projectile at the head of the trail. Only shown in flight.</summary>
    public SceneObject? Rend;

    float _speed,   // m/s
        _flightTime;   // seconds
    bool _hasHit;

    /// <summary>The impact to show where the trail ends. Must be set after calling <see cref="Init"/>.</summary>
    public BulletImpact? Impact { private get; set; }

    protected Vector2 Target { get; private set; }
    protected Vector2 Direction { get; private set; }   // normalised
    protected float Progress => 1 - TimeLeft / _flightTime;   // from 0 at the muzzle to 1 at the target

    /// <summary>Seconds until the shot arrives and, after that, until its trail has faded.</summary>
    protected float TimeLeft { get; private set; }

    /// <param name="speed">In m/s.</param>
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

    /// <summary>Called every frame after the shot has arrived.</summary>
    protected virtual void UpdateAfterHit()
    {
        if (TimeLeft <= 0)
            Push();
    }
}

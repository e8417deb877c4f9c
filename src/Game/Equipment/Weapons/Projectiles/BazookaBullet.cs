using Mirevale.LevelObjects.Explosives;

namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>A rocket that doesn't quite know where it wants to go. It can be shot down.</summary>
public class BazookaBullet : Explosive
{
    /// <summary>In game seconds: nothing of it is left by then.</summary>
    const float SmokeTime = 3;

    /// <summary>By so many degrees it is seen to reel, so many times a game second.</summary>
    const float ReelAngle = 14, ReelRate = 3;

    /// <summary>So far ahead it feels what it is about to hit.</summary>
    public float checkDst;

    /// <summary>In metres a game second.</summary>
    public float currentLinearSpeed;

    /// <summary>It turns to one side for so many real seconds, by at most so many degrees a game second times the factor; then perhaps to the other.</summary>
    public float directionChangeTime, directionMaxChangeAngle, angleSpeed = 1;

    /// <summary>What is seen of it.</summary>
    public SceneObject Hull;

    /// <summary>It stays in the air when the rocket is gone.</summary>
    public Particles smoke;

    readonly RayHit[] _hitBuffer = new RayHit[16];
    float _angleSpeed;
    double _lastDirectionChangeTime = double.MinValue;

    /// <summary>What it blows up at.</summary>
    public LayerSet collisionMask { get; set; }

    /// <summary>His rockets don't see each other: while time nearly stands still, each hangs in the air before the next.</summary>
    public SController? Shooter { get; set; }

    public override void OnDetonate()
    {
        smoke.Stop();
        smoke.Object.SetParent(null);
        smoke.Object.Destroy(after: SmokeTime);
        base.OnDetonate();
    }

    protected override void OnFrame()
    {
        if (Clock.RealNow > _lastDirectionChangeTime + directionChangeTime)
            ChangeDirection();
        float distance = currentLinearSpeed * Clock.Delta;
        foreach (RayHit hit in _hitBuffer.AsSpan(0, Physics.RaycastAll(Object.Position, Object.Right, distance + checkDst, collisionMask, _hitBuffer)))
        {
            if (IsOwnRocket(hit.Collider))
                continue;
            Object.Position = hit.Point - Object.Right * Math.Min(checkDst, hit.Distance);
            Detonate();
            return;
        }
        Object.Position += Object.Right * distance;
        Object.Angle += _angleSpeed * angleSpeed * Clock.Delta;
        Hull.LocalAngle = ReelAngle * (float)Math.Sin(Clock.Now * ReelRate * Math.Tau);
    }

    bool IsOwnRocket(Collider collider) => collider.Get<BazookaBullet>() is { } rocket && rocket.Shooter == Shooter;

    void ChangeDirection()
    {
        _angleSpeed = MRandom.SignedRange(directionMaxChangeAngle / 2, directionMaxChangeAngle);
        _lastDirectionChangeTime = Clock.RealNow;
    }
}

using Mirevale.LevelObjects.Explosives;

namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>A rocket that flies erratically and can be shot down.</summary>
public class BazookaBullet : Explosive
{
    const float SmokeTime = 3;   // seconds until the last smoke is gone
    const float WobbleAngle = 14,   // degrees
        WobbleRate = 3;   // full swings per second

    public float checkDst;   // metres ahead within which the rocket detects obstacles
    public float currentLinearSpeed;   // m/s
    public float directionChangeTime,   // seconds (real time) between changes of direction
        directionMaxChangeAngle,   // degrees per second
        angleSpeed = 1;   // factor for the turning speed

    /// <summary>The visible rocket, which wobbles.</summary>
    public SceneObject Hull;

    /// <summary>The smoke trail, which lingers after the explosion.</summary>
    public Particles smoke;

    readonly RayHit[] _hitBuffer = new RayHit[16];
    float _angleSpeed;   // degrees per second
    double _lastDirectionChangeTime = double.MinValue;
    public LayerSet collisionMask { get; set; }   // layers that make the rocket explode

    /// <summary>The figure that fired the rocket. Rockets with the same shooter ignore each other. Otherwise, each rocket would get in the way of the next in slow motion.</summary>
    public SController? Shooter { get; set; }

    public override void OnDetonate()
    {
        smoke.Stop();
        smoke.Object.SetParent(null);
        smoke.Object.Destroy(delay: SmokeTime);
        base.OnDetonate();
    }

    protected override void OnFrame()
    {
        if (Clock.UnpausedNow > _lastDirectionChangeTime + directionChangeTime)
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
        Hull.LocalAngle = WobbleAngle * (float)Math.Sin(Clock.Now * WobbleRate * Math.Tau);
    }

    bool IsOwnRocket(Collider collider) => collider.Get<BazookaBullet>() is { } rocket && rocket.Shooter == Shooter;

    void ChangeDirection()
    {
        _angleSpeed = MRandom.SignedRange(directionMaxChangeAngle / 2, directionMaxChangeAngle);
        _lastDirectionChangeTime = Clock.UnpausedNow;
    }
}

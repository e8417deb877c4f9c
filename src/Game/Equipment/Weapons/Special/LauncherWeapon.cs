using Mirevale.Core.Bodies;
using Mirevale.Equipment.Weapons.Projectiles;

namespace Mirevale.Equipment.Weapons.Special;

/// <summary>Throws projectiles in an arc.</summary>
public class LauncherWeapon : SWeapon
{
    /// <summary>The projectile's template, which must contain a <see cref="LauncherProjectile"/>.</summary>
    public Template ProjectileTemplate;
    public float ProjectileForce,   // m/s, relative to the thrower
        MaxProjectileVelocity;   // m/s, including the thrower's own speed
    public float ProjectileTorque;   // degrees per second; projectiles spin at up to half of this, in either direction
    public bool ConsiderPlayerVelocity = true;
    public bool StopSlowmotionOnShot;   // so the player can watch what happens at normal speed
    public TrajectoryDrawer TrajectoryDrawer;

    LauncherProjectile? _lastProjectile;

    public override bool HasShotInFlight => _lastProjectile is { IsFlying: true };

    /// <summary>The velocity of the next projectile. Varies with every read because of the spread.</summary>
    public Vector2 TotalVelocity
    {
        get
        {
            Vector2 velocity = GetDirection() * ProjectileForce;
            if (ConsiderPlayerVelocity)
                velocity += Thrower.GetRootVelocity();
            return velocity.Length() > MaxProjectileVelocity ? Geometry.Normalize(velocity) * MaxProjectileVelocity : velocity;
        }
    }

    SPController Thrower => currentController!.physicsController;

    public override IEnumerable<string> Validate() => MaxProjectileVelocity > 0
        ? base.Validate()
        : base.Validate().Append($"{nameof(MaxProjectileVelocity)} is 0, so projectiles don't fly.");

    public override Vector2 GetAimOffset(Vector2 targetOffset)
    {
        bool drifts = ConsiderPlayerVelocity && !currentController!.IsMountedOnVehicle;   // in chases, the targets move as well
        return GetArcOffset(targetOffset, ProjectileForce, drifts ? Thrower.GetRootVelocity() : default);
    }

    protected override void OnShot()
    {
        base.OnShot();
        LauncherProjectile projectile = _lastProjectile = Pool.Get<LauncherProjectile>(ProjectileTemplate.Path);
        (projectile.Object.Position, projectile.Object.Angle) = (ShotOrigin, Geometry.AngleOf(shootPoint.Right));
        projectile.SetThrower(Thrower);
        projectile.SetVelocity(TotalVelocity);
        projectile.SetAngularVelocity(MRandom.Range(-ProjectileTorque / 2, ProjectileTorque / 2));
        if (StopSlowmotionOnShot)
            PutAway();
    }

    protected override void DrawShotTrajectory()
    {
        TrajectoryDrawer.Enable(DrawTrajectory);
        if (DrawTrajectory)
            TrajectoryDrawer.Set(shootPoint.Position, TotalVelocity);
    }
}

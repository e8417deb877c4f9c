using Mirevale.Core.Bodies;
using Mirevale.Equipment.Weapons.Projectiles;

namespace Mirevale.Equipment.Weapons.Special;

/// <summary>Throws things in an arc.</summary>
public class LauncherWeapon : SWeapon
{
    /// <summary>Of a <see cref="LauncherProjectile"/>.</summary>
    public Template ProjectileTemplate;

    /// <summary>How fast it leaves the barrel, and how fast at most together with the speed of whoever throws it. In metres a second.</summary>
    public float ProjectileForce, MaxProjectileVelocity;

    /// <summary>All of the range that its spin is drawn from, in degrees a second.</summary>
    public float ProjectileTorque;
    public bool ConsiderPlayerVelocity = true;

    /// <summary>The player lets go of time to see what happens.</summary>
    public bool StopSlowmotionOnShot;
    public TrajectoryDrawer TrajectoryDrawer;

    LauncherProjectile? _lastThrown;

    public override bool HasShotInFlight => _lastThrown is { IsFlying: true };

    /// <summary>Of the next throw; each has a little of its own.</summary>
    public Vector2 TotalVelocity
    {
        get
        {
            Vector2 v = GetDirection() * ProjectileForce;
            if (ConsiderPlayerVelocity)
                v += Thrower.GetRootVelocity();
            return v.Length() > MaxProjectileVelocity ? Geometry.Normalize(v) * MaxProjectileVelocity : v;
        }
    }

    SPController Thrower => currentController!.physicsController;

    public override IEnumerable<string> Validate() => MaxProjectileVelocity > 0
        ? base.Validate()
        : base.Validate().Append($"{nameof(MaxProjectileVelocity)} is 0: what it throws doesn't fly.");

    protected override void OnShot()
    {
        base.OnShot();
        LauncherProjectile projectile = _lastThrown = Pool.Get<LauncherProjectile>(ProjectileTemplate.Path);
        (projectile.Object.Position, projectile.Object.Angle) = (Muzzle, Geometry.AngleOf(shootPoint.Right));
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

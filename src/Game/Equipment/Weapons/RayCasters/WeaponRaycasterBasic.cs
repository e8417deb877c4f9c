using Mirevale.Equipment.Weapons.Trails;
using Mirevale.Gameplay.Damage;
using Mirevale.Gameplay.View;

namespace Mirevale.Equipment.Weapons.RayCasters;

/// <summary>Its shots go through all that they meet until they have struck so many figures, and end at the next thing.</summary>
public class WeaponRaycasterBasic : WeaponRaycasterBase
{
    /// <summary>At the muzzle.</summary>
    public float damage = 20;

    /// <summary>In N·s.</summary>
    public float hitPushForce = 500;
    public float shootRange = 20;

    /// <summary>What is left of the damage, from the muzzle at 0 to the end of the range at 1.</summary>
    public Curve damageFromDistanceCurve = new(new CurveKey(0, 1));
    public LayerSet mask;
    public int maxStickmanPenetrations = 1;

    public string BulletTrailPoolPath;
    public Vector2 bulletTrailSpeedRange;

    /// <summary>Null: the camera keeps still.</summary>
    public CameraShakeArgs? cameraShakeArgs;

    readonly ShotPath _path = new();
    readonly BulletDamageArgs _bullet = new();

    public override void Shoot(in WeaponRaycastArgs args)
    {
        RayHit? hit = RaycastAll(args) is [var nearest, ..] ? nearest : null;
        ShowBulletTrail(new(args.Origin, hit?.Point ?? args.Origin + args.Direction * shootRange, hit), args.OnBulletTrailHit);
        if (cameraShakeArgs != null && CameraFollow.hasInstanceSafe)
            CameraFollow.inst!.ShakeCamera(cameraShakeArgs);
    }

    public override ReadOnlySpan<RayHit> RaycastAll(in WeaponRaycastArgs args)
    {
        _path.Find(args.Origin, args.Origin, args.Direction, shootRange, mask);
        float end = float.PositiveInfinity;
        foreach (RayHit hit in _path.Hits)
        {
            if (args.OnHit?.Invoke(hit) == false || _path.Struck.Count >= maxStickmanPenetrations)
            {
                end = hit.Distance;
                break;
            }
            if (hit.Collider.Exists() && _path.Strikes(hit))
                Strike(args.Direction, hit);
        }
        foreach (RopeHit rope in _path.Ropes)
            if (rope.Place.Distance <= end)
                rope.Strike(GetDamageArgs(args.Direction, rope.Place));
        return _path.Hits;
    }

    protected virtual DamageArgs GetDamageArgs(Vector2 direction, HitInfo hit)
    {
        (_bullet.point, _bullet.normal, _bullet.direction, _bullet.weaponName) = (hit.Point, hit.Normal, direction, Object.Name);
        _bullet.damage = damage * damageFromDistanceCurve.At(Math.Clamp(hit.Distance / shootRange, 0, 1));
        return _bullet;
    }

    protected virtual void ShowBulletTrail(BulletTrailArgs way, Action<BulletTrailArgs>? onHit)
    {
        var trail = Pool.Get<BulletTrail>(BulletTrailPoolPath);
        trail.Init(way.Start, way.End, MRandom.Range(bulletTrailSpeedRange), onHit == null ? null : () => onHit(way));
        if (way.Hit is { } hit)
            trail.Impact = BulletImpact.On(hit);
    }

    void Strike(Vector2 direction, in RayHit hit)
    {
        hit.Collider.Above<IDamagable>()?.TakeDamage(GetDamageArgs(direction, new(hit)));
        hit.Body?.PushAt(direction * hitPushForce, hit.Point, ForceKind.Impulse);
    }
}

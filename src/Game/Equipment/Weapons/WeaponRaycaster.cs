using Mirevale.Equipment.Weapons.Trails;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Shakes;
using Mirevale.Stick.Damage;

namespace Mirevale.Equipment.Weapons;

/// <summary>Fires a mounted gun's shots. They pass through everything except walls until they have hit enough figures.</summary>
public class WeaponRaycaster : Component
{
    public float damage = 20;   // at the muzzle, before the distance reduces it
    public float hitPushForce = 500;   // N·s
    public float shootRange = 20;   // metres

    /// <summary>The fraction of the damage that's left at each fraction of the range.</summary>
    public Curve damageFromDistanceCurve = new(new CurveKey(0, 1));
    public LayerSet mask;
    public int maxStickmanPenetrations = 1;   // number of figures a shot can hit
    public string BulletTrailPoolPath;
    public Vector2 bulletTrailSpeedRange;   // m/s
    public CameraShakeArgs? cameraShakeArgs;   // null for no shake

    readonly ShotPath _path = new();
    readonly BulletDamageArgs _damageArgs = new();

    static LayerSet WallLayers => Layers.CreateSet("ground");

    /// <param name="direction">Must be normalised.</param>
    public void Shoot(Vector2 muzzle, Vector2 direction)
    {
        _path.Find(muzzle, muzzle, direction, shootRange, mask);
        ShowBulletTrail(muzzle, direction);
        float end = float.PositiveInfinity;
        foreach (RayHit hit in _path.Hits)
        {
            bool canPenetrate = _path.HitFigures.Count < maxStickmanPenetrations;
            if (canPenetrate && hit.Collider.Exists() && _path.TryRegisterHit(hit))
                HitTarget(direction, hit);
            if (canPenetrate && !WallLayers.Has(hit.Collider.Object.Layer))
                continue;
            end = hit.Distance;
            break;
        }
        foreach (RopeHit rope in _path.Ropes)
            if (rope.Hit.Distance <= end)
                rope.ApplyDamage(GetDamageArgs(direction, rope.Hit));
        if (cameraShakeArgs != null && CameraFollow.hasInstanceSafe)
            CameraFollow.inst!.ShakeCamera(cameraShakeArgs);
    }

    /// <summary>Draws the trail up to the first thing the shot hits.</summary>
    void ShowBulletTrail(Vector2 muzzle, Vector2 direction)
    {
        RayHit? first = _path.Hits is [var hit, ..] ? hit : null;
        var trail = Pool.Get<BulletTrail>(BulletTrailPoolPath);
        trail.Init(muzzle, first?.Point ?? muzzle + direction * shootRange, MRandom.Range(bulletTrailSpeedRange));
        trail.Impact = first is { } firstHit ? BulletImpact.FromHit(firstHit) : null;
    }

    void HitTarget(Vector2 direction, in RayHit hit)
    {
        hit.Collider.GetInParents<IDamagable>()?.TakeDamage(GetDamageArgs(direction, new(hit)));
        hit.Body?.AddForceAt(direction * hitPushForce, hit.Point, ForceKind.Impulse);
    }

    BulletDamageArgs GetDamageArgs(Vector2 direction, HitInfo hit)
    {
        _damageArgs.point = hit.Point;
        _damageArgs.normal = hit.Normal;
        _damageArgs.direction = direction;
        _damageArgs.weaponName = Object.Name;
        _damageArgs.damage = damage * damageFromDistanceCurve.Evaluate(Math.Clamp(hit.Distance / shootRange, 0, 1));
        return _damageArgs;
    }
}

using Mirevale.Gameplay.Damage;

namespace Mirevale.Equipment.Weapons.Firearms;

/// <summary>One bullet a shot, which ends in the first thing in its way.</summary>
public class RifleWeapon : SWeapon
{
    public float damage = 10;

    /// <summary>The share that is lost at the end of the range.</summary>
    public float damageReductionPercent = 0.5f;

    readonly BulletDamageArgs _bullet = new();

    protected override void OnShot()
    {
        base.OnShot();
        Vector2 direction = GetDirection();
        if (!Raycast(new(direction, shotDistance), out Vector2 end, out _))
            end = shootPoint.Position + direction * shotDistance;
        ShowBulletTrail(end);
    }

    protected override DamageArgs GetDamageArgs(Vector2 direction, HitInfo hit)
    {
        (_bullet.point, _bullet.normal, _bullet.direction, _bullet.weaponName) = (hit.Point, hit.Normal, direction, weaponName);
        _bullet.damage = damage * (1 - damageReductionPercent * Math.Clamp(hit.Distance / shotDistance, 0, 1));
        return _bullet;
    }
}

using Mirevale.Stick.Damage;

namespace Mirevale.Equipment.Weapons.Firearms;

/// <summary>Fires bullets, which lose force on their way.</summary>
public abstract class BulletWeapon : SWeapon
{
    /// <summary>Of a whole shot, at the muzzle.</summary>
    public float damage = 10;

    /// <summary>The share that is lost at the end of the range.</summary>
    public float damageReductionPercent = 0.5f;

    readonly BulletDamageArgs _bullet = new();

    /// <summary>Of one bullet, before it has lost force by distance.</summary>
    protected virtual float BulletDamage => damage;

    protected override DamageArgs GetDamageArgs(Vector2 direction, HitInfo hit)
    {
        _bullet.point = hit.Point;
        _bullet.normal = hit.Normal;
        _bullet.direction = direction;
        _bullet.weaponName = weaponName;
        _bullet.damage = BulletDamage * (1 - damageReductionPercent * Math.Clamp(hit.Distance / shotDistance, 0, 1));
        return _bullet;
    }
}

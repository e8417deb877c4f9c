using Mirevale.Gameplay.Damage;

namespace Mirevale.Equipment.Weapons.Firearms;

/// <summary>Fires bullets, which lose force on their way.</summary>
public abstract class BulletWeapon : SWeapon
{
    /// <summary>The share that is lost at the end of the range.</summary>
    public float damageReductionPercent;

    readonly BulletDamageArgs _bullet = new();

    /// <summary>Of one bullet, before it has lost force by distance.</summary>
    protected abstract float BulletDamage { get; }

    protected override DamageArgs GetDamageArgs(Vector2 direction, HitInfo hit)
    {
        (_bullet.point, _bullet.normal, _bullet.direction, _bullet.weaponName) = (hit.Point, hit.Normal, direction, weaponName);
        _bullet.damage = BulletDamage * (1 - damageReductionPercent * Math.Clamp(hit.Distance / shotDistance, 0, 1));
        return _bullet;
    }
}

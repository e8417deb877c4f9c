using Mirevale.Stick.Damage;

namespace Mirevale.Equipment.Weapons.Firearms;

/// <summary>Fires bullets that do less damage the further they fly.</summary>
public abstract class BulletWeapon : SWeapon
{
    public float damage = 10;   // per shot, at the muzzle
    public float damageReductionPercent = 0.5f;   // fraction of the damage lost at the maximum range

    readonly BulletDamageArgs _damageArgs = new();

    /// <summary>The damage of a single bullet at point-blank range.</summary>
    protected virtual float BulletDamage => damage;

    protected override DamageArgs GetDamageArgs(Vector2 direction, HitInfo hit)
    {
        _damageArgs.point = hit.Point;
        _damageArgs.normal = hit.Normal;
        _damageArgs.direction = direction;
        _damageArgs.weaponName = weaponName;
        _damageArgs.damage = BulletDamage * (1 - damageReductionPercent * Math.Clamp(hit.Distance / shotDistance, 0, 1));
        return _damageArgs;
    }
}

using Mirevale.Equipment.Weapons.Trails;

namespace Mirevale.Equipment.Weapons.Firearms;

/// <summary>Fires a hail of bullets. Only half of the bullets that hit the ground have a visible impact.</summary>
public class MinigunWeapon : PiercingWeapon
{
    const int MaxPenetration = 3;

    public MinigunWeapon() => penetration = MaxPenetration;

    protected override void OnShot()
    {
        base.OnShot();
        FireBullet();
        EffectsManager.Vibrate(HapticPreset.MediumImpact);
    }

    protected override BulletImpact? GetImpact(in RayHit hit) => groundLayer.Has(hit.Collider.Object.Layer) && MRandom.GetBool() ? null : base.GetImpact(hit);
}

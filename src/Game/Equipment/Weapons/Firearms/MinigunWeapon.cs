using Mirevale.Equipment.Weapons.Trails;

namespace Mirevale.Equipment.Weapons.Firearms;

/// <summary>A hail of bullets. Only every other one is seen to hit the ground.</summary>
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

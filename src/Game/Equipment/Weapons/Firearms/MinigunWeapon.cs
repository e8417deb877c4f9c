using Mirevale.Equipment.Weapons.Trails;
using Mirevale.Ui.Effects;

namespace Mirevale.Equipment.Weapons.Firearms;

/// <summary>A hail of bullets. Only every other one is seen to hit the ground.</summary>
public class MinigunWeapon : PiercingWeapon
{
    const int MostFigures = 3;

    public float damage;

    /// <summary>Paths of effects, of which one flies up where a bullet hits the ground.</summary>
    public string[] impactParticlesList = ["FX/Particles/BulletGround"];

    public MinigunWeapon() => penetration = MostFigures;

    /// <summary>Metres.</summary>
    public float range { get => shotDistance; set => shotDistance = value; }

    /// <summary>The share of its force that a bullet has lost there.</summary>
    public float rangeFactor { get => damageReductionPercent; set => damageReductionPercent = value; }

    protected override float BulletDamage => damage * ForceLeft;

    protected override void OnShot()
    {
        base.OnShot();
        FireBullet();
        EffectsManager.Vibrate(HapticPreset.MediumImpact);
    }

    protected override BulletImpact? ImpactOn(in RayHit hit)
    {
        if (base.ImpactOn(hit) is not { } usual)
            return null;
        if (!groundLayer.Has(hit.Collider.Object.Layer))
            return usual;
        return MRandom.GetBool() ? usual with { Effect = MRandom.GetRandom(impactParticlesList) } : null;
    }
}

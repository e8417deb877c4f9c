using Korvo.Audio;
using Mirevale.LevelObjects.Explosives;

namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>A grenade that bounces and rolls until its time is up.</summary>
public class LauncherProjectile_Grenade : LauncherProjectile
{
    public float ExplosionRange,   // metres
        ExplosionDamage,   // for a limb at the centre
        ExplosionForce,   // newton seconds
        ExplosionUpFactor;   // metres: lowers the centre of the blast, so it pushes more upwards
    public float ExplosionDelay;   // seconds

    /// <summary>Only sets off other explosives that are further away than this fraction of the range. Closer ones are thrown clear instead.</summary>
    public float ExplosionChainThreshold;

    /// <summary>Maps the distance, as a fraction of the range, to the fraction of the damage that's left.</summary>
    public Curve ExplosionCurve = Blast.LinearFalloff;
    public string ExplosionParticlesName;   // path of the effect's template
    public AudioInfoSO ExplosionAudioInfo;
    public LayerSet ExplosionMask;

    float _explosionTimer;

    public override void OnPop()
    {
        base.OnPop();
        _explosionTimer = 0;
    }

    protected override void OnFrame()
    {
        _explosionTimer += Clock.Delta;
        if (_explosionTimer >= ExplosionDelay)
            Explode();
    }

    void Explode()
    {
        var blast = new Blast(Object, ExplosionMask, ExplosionRange, ExplosionDamage, ExplosionForce, ExplosionUpFactor, ExplosionCurve);
        foreach ((Explosive explosive, float distance) in blast.Detonate())
            if (distance > ExplosionRange * ExplosionChainThreshold && explosive.Exists())
                explosive.Detonate();
        FX.Particle(ExplosionParticlesName, Object.Position, Object.Angle, defaultPathPrefix: false);
        AudioManager.Instance.PlayAt(ExplosionAudioInfo, Object.Position);
        EffectsManager.Vibrate(HapticPreset.HeavyImpact);
        Push();
    }
}

using Korvo.Audio;
using Mirevale.LevelObjects.Explosives;

namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>A grenade that bounces and rolls until its time is up.</summary>
public class LauncherProjectile_Grenade : LauncherProjectile
{
    public float ExplosionRange,   // metres
        ExplosionDamage,   // for each limb at the centre of the explosion
        ExplosionForce,   // N·s
        ExplosionUpFactor;   // metres the centre of the blast is lowered, so it throws its targets upwards
    public float ExplosionDelay;   // seconds

    /// <summary>The grenade only sets off explosives that are further away than this fraction of its range. Closer explosives are thrown clear instead.</summary>
    public float ExplosionChainThreshold;

    /// <summary>The fraction of the damage that's left at each fraction of the range.</summary>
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

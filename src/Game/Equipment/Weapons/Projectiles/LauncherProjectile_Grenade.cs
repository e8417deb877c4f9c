using Korvo.Audio;
using Mirevale.LevelObjects.Explosives;

namespace Mirevale.Equipment.Weapons.Projectiles;

/// <summary>Bounces and rolls until its time is over, and blows up.</summary>
public class LauncherProjectile_Grenade : LauncherProjectile
{
    /// <summary>The damage is that to a limb in the middle of it. The force is an impulse, in N·s.</summary>
    public float ExplosionRange, ExplosionDamage, ExplosionForce, ExplosionUpFactor;

    /// <summary>In game seconds.</summary>
    public float ExplosionDelay;

    /// <summary>As a share of the range: explosives that are nearer are thrown away before they can go off.</summary>
    public float ExplosionChainThreshold;

    /// <summary>The share of the damage that is left at a share of the range.</summary>
    public Curve ExplosionCurve = Blast.LinearFalloff;

    /// <summary>Of the effect's template.</summary>
    public string ExplosionParticlesName;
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
        foreach ((Explosive next, float distance) in blast.Detonate())
            if (distance > ExplosionRange * ExplosionChainThreshold && next.Exists())
                next.Detonate();
        FX.Particle(ExplosionParticlesName, Object.Position, Object.Angle, defaultPathPrefix: false);
        AudioManager.Instance.PlayAt(ExplosionAudioInfo, Object.Position);
        EffectsManager.Vibrate(HapticPreset.HeavyImpact);
        Push();
    }
}

using Korvo.Audio;

namespace Mirevale.Equipment.Weapons.Trails;

/// <summary>The effect and sound of a bullet hitting something.</summary>
/// <param name="Effect">The path of the effect's template.</param>
/// <param name="Angle">The direction away from the surface, in degrees.</param>
public readonly record struct BulletImpact(string Effect, AudioInfoSO? Sound, float Angle)
{
    const string DustEffect = "FX/Particles/BulletGround", SparksEffect = "FX/Particles/BulletMetal", EarthSound = "Audio/Infos/Effects/HitEarth", MetalSound = "Audio/Infos/Effects/HitMetal";

    /// <summary>Makes bullet impacts quieter than other sounds, and plays only one sound for bullets that hit at the same time.</summary>
    static readonly AudioPlayArgs SoundArgs = new() { IsSpatial = true, VolumeFactor = 0.5f, CooldownTime = 0.003f };

    /// <summary>Returns the effect and sound for a hit, or null for vulnerable figures, which bleed instead.</summary>
    public static BulletImpact? FromHit(in RayHit hit)
    {
        float angle = Geometry.AngleOf(hit.Normal);
        if (hit.Collider.Get<SPhysicsLimb>() is { } limb)
            return limb.physicsController.Controller.life.isInvulnerable ? new(SparksEffect, Assets.Get<AudioInfoSO>(MetalSound), angle) : null;
        return Layers.CreateSet("ground").Has(hit.Collider.Object.Layer)
            ? new(DustEffect, Assets.Get<AudioInfoSO>(EarthSound), angle)
            : new(SparksEffect, hit.Collider.GetInParents<ImpactSounder>()?.audioInfo, angle);
    }

    public void Show(Vector2 position)
    {
        FX.Particle(Effect, position, Angle, defaultPathPrefix: false);
        SoundArgs.Position = position;
        if (Sound != null)
            AudioManager.Instance.Play(Sound, SoundArgs);
    }
}

using Korvo.Audio;

namespace Mirevale.Equipment.Weapons.Trails;

/// <summary>What is seen and heard of a thing when a bullet hits it.</summary>
/// <param name="Effect">Its path.</param>
/// <param name="Angle">Away from the thing.</param>
public readonly record struct BulletImpact(string Effect, AudioInfoSO? Sound, float Angle)
{
    const string DustEffect = "FX/Particles/BulletGround", SparksEffect = "FX/Particles/BulletMetal", EarthSound = "Audio/Infos/Effects/HitEarth", MetalSound = "Audio/Infos/Effects/HitMetal";

    /// <summary>Quieter than whatever else hits it; and one for all that hit it at once.</summary>
    static readonly AudioPlayArgs SoundArgs = new() { IsSpatial = true, VolumeFactor = 0.5f, CooldownTime = 0.003f };

    /// <summary>None for a figure, who bleeds, unless nothing can hurt him.</summary>
    public static BulletImpact? FromHit(in RayHit hit)
    {
        float angle = Geometry.AngleOf(hit.Normal);
        if (hit.Collider.Get<SPhysicsLimb>() is { } limb)
            return limb.physicsController.Controller.life.isInvulnerable ? new(SparksEffect, Assets.Get<AudioInfoSO>(MetalSound), angle) : null;
        return Layers.Set("ground").Has(hit.Collider.Object.Layer)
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

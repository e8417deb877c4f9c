using Korvo.Audio;

namespace Mirevale.Equipment.Weapons.Trails;

/// <summary>What is seen and heard of a thing when a bullet hits it.</summary>
/// <param name="Effect">Its path.</param>
/// <param name="Angle">Away from the thing.</param>
public readonly record struct BulletImpact(string Effect, AudioInfoSO? Sound, float Angle)
{
    const string Dust = "FX/Particles/BulletGround", Sparks = "FX/Particles/BulletMetal", Earth = "Audio/Infos/Effects/HitEarth", Metal = "Audio/Infos/Effects/HitMetal";

    /// <summary>Quieter than whatever else hits it; and one for all that hit it at once.</summary>
    static readonly AudioPlayArgs Knock = new() { IsSpatial = true, VolumeFactor = 0.5f, CooldownTime = 0.003f };

    /// <summary>None for a figure, who bleeds, unless nothing can hurt him.</summary>
    public static BulletImpact? On(in RayHit hit)
    {
        float angle = Geometry.AngleOf(hit.Normal);
        if (hit.Collider.Get<SPhysicsLimb>() is { } limb)
            return limb.physicsController.Controller.life.isSafe ? new(Sparks, Assets.Get<AudioInfoSO>(Metal), angle) : null;
        return Layers.Set("ground").Has(hit.Collider.Object.Layer)
            ? new(Dust, Assets.Get<AudioInfoSO>(Earth), angle)
            : new(Sparks, hit.Collider.GetInParents<ImpactSounder>()?.audioInfo, angle);
    }

    public void Show(Vector2 at)
    {
        FX.Particle(Effect, at, Angle, defaultPathPrefix: false);
        Knock.Position = at;
        if (Sound != null)
            AudioManager.Instance.Play(Sound, Knock);
    }
}

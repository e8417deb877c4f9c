using Korvo.Audio;
using Mirevale.Effects.Bursts;

namespace Mirevale.Effects;

/// <summary>Plays effects by name, and has shortcuts for blood and breaking glass.</summary>
public class FX : Component
{
    const string ParticlePath = "FX/Particles/", DecalPath = "FX/Decals/", DefaultDecal = "Decal_Blood_0", GlassPath = "Prefabs/Pool/Particle_Glass";

    const float SplatterSoundCooldown = 0.05f,   // seconds; several limbs are often hit at the same time
        ScreamCooldown = 0.5f;   // seconds
    const float GlassSoundCooldown = 0.1f;   // seconds (real time), so pieces that burst together share one sound
    const float MaxSurfaceDistance = 0.5f;   // metres to the ground or a wall; stains further away would hang in mid-air

    public static FX inst;

    public AudioInfoSO bloodSplatterAudioInfo = AudioInfoSO.Get("Effects/HitBody");
    public AudioInfoSO screamAudioInfo = Assets.Get<AudioInfoSO>("Audio/Stick/Scream")!;
    public AudioInfoSO glassBreakAudioInfo = AudioInfoSO.Get("Effects/GlassBurst");

    /// <summary>Plays an effect by name, or returns null if it doesn't exist. With a `rotation` of 0, its particles fly to the right.</summary>
    public static FadingEffect? Particle(string name, Vector2 position, float rotation, bool defaultPathPrefix = true)
    {
        FadingEffect? effect = GetFromPool<FadingEffect>(defaultPathPrefix ? ParticlePath + name : name);
        if (effect == null)
            return null;
        (effect.Object.Position, effect.Object.Angle) = (position, rotation);
        return effect;
    }

    /// <summary>Creates a stain, by default a bloodstain. Returns null if there is no template with this name.</summary>
    public static Decal? CreateDecal(Vector2 position, float scale, string? customDecal = null)
    {
        var decal = GetFromPool<Decal>(DecalPath + (string.IsNullOrEmpty(customDecal) ? DefaultDecal : customDecal));
        if (decal == null)
            return null;
        decal.Object.Position = position;
        decal.Object.Scale *= scale;
        decal.Init();
        return decal;
    }

    /// <summary>Plays a splatter sound, and leaves a bloodstain if there is a surface nearby. Does nothing if the player has turned blood off.</summary>
    public static void BloodSplatter(Vector2 position, float scale, string? customDecal = null, bool playScream = true)
    {
        if (!Game.Data.Settings.EnableBlood)
            return;
        if (Physics.OverlapCircle(position, MaxSurfaceDistance, Layers.CreateSet("ground"), [null!]) > 0)
            CreateDecal(position, scale, customDecal);
        AudioManager.Instance.Play(inst.bloodSplatterAudioInfo, new() { Position = position, IsSpatial = true, CooldownTime = SplatterSoundCooldown });
        if (playScream)
            AudioManager.Instance.Play(inst.screamAudioInfo, new() { Position = position, CooldownTime = ScreamCooldown });
    }

    /// <summary>Creates glass effects in advance, so breaking a pane doesn't cause stuttering.</summary>
    public static void PrewarmGlassPools()
    {
        Pool.Prewarm(ParticlePath + "Glass", 20);
        Pool.Prewarm(GlassPath, 40);
    }

    /// <summary>Makes a piece of glass burst into splinters. Larger pieces leave more splinters.</summary>
    /// <param name="area">In square metres.</param>
    public static void GlassBreak(MeshVisual renderer, float area, int maxSplinters = int.MaxValue)
    {
        var burst = Pool.Get<Effect>(GlassPath);
        SceneObject glass = renderer.Object;
        (burst.Object.Flipped, burst.Object.Scale) = (glass.Mirrored, glass.WorldScale);
        (burst.Object.Position, burst.Object.Angle) = (glass.Position, glass.Angle);
        burst.particle.Source = ParticleSource.On(renderer.Mesh);
        burst.particle.Bursts = [new(0, Math.Min((int)MRandom.Range(100 * area, 150 * area), maxSplinters))];
        AudioManager.Instance.Play(inst.glassBreakAudioInfo, new() { Position = glass.Position, IsSpatial = true, CooldownTime = GlassSoundCooldown * Clock.Scale });
    }

    /// <summary>Returns an effect from its pool. Returns null if its template is missing, in which case <see cref="Assets"/> has already logged an error.</summary>
    static T? GetFromPool<T>(string path) where T : PoolObject => Assets.Get<Template>(path) is null ? null : Pool.Get<T>(path);
}

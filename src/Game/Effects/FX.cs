using Korvo.Audio;
using Mirevale.Effects.Bursts;

namespace Mirevale.Effects;

/// <summary>What anything in the world calls by name when something flies, bleeds or shatters.</summary>
public class FX : Component
{
    const string ParticlePath = "FX/Particles/", DecalPath = "FX/Decals/", DefaultDecal = "Decal_Blood_0", GlassPath = "Prefabs/Pool/Particle_Glass";

    /// <summary>In game seconds: a body is hit limb by limb.</summary>
    const float SplatterSoundCooldown = 0.05f, ScreamCooldown = 0.5f;

    /// <summary>In real seconds: glass breaks piece by piece, but in slow motion each pane is shot by itself.</summary>
    const float GlassSoundCooldown = 0.1f;

    /// <summary>In metres: a stain further from any wall or ground would hang in the air.</summary>
    const float MaxSurfaceDistance = 0.5f;

    public static FX inst;

    public AudioInfoSO bloodSplatterAudioInfo = AudioInfoSO.Get("Effects/HitBody");
    public AudioInfoSO screamAudioInfo = Assets.Get<AudioInfoSO>("Audio/Stick/Scream")!;
    public AudioInfoSO glassBreakAudioInfo = AudioInfoSO.Get("Effects/GlassBurst");

    /// <summary>Plays an effect, which flies to the right unless it is turned by an angle. It leaves by itself; null if there is none of that name.</summary>
    public static FadingEffect? Particle(string name, Vector2 position, float rotation, bool defaultPathPrefix = true)
    {
        FadingEffect? effect = GetFromPool<FadingEffect>(defaultPathPrefix ? ParticlePath + name : name);
        if (effect == null)
            return null;
        (effect.Object.Position, effect.Object.Angle) = (position, rotation);
        return effect;
    }

    /// <summary>Without a name it is the usual blood; null if there is none of that name.</summary>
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

    /// <summary>A stain, where there is something to stain, and its sounds, if the player wants to see blood.</summary>
    public static void BloodSplatter(Vector2 position, float scale, string? customDecal = null, bool playScream = true)
    {
        if (!Game.Data.Settings.EnableBlood)
            return;
        if (Physics.OverlapCircle(position, MaxSurfaceDistance, Layers.Set("ground"), [null!]) > 0)
            CreateDecal(position, scale, customDecal);
        AudioManager.Instance.Play(inst.bloodSplatterAudioInfo, new() { Position = position, IsSpatial = true, CooldownTime = SplatterSoundCooldown });
        if (playScream)
            AudioManager.Instance.Play(inst.screamAudioInfo, new() { Position = position, CooldownTime = ScreamCooldown });
    }

    /// <summary>For as much glass as may break at once.</summary>
    public static void PrewarmGlassPools()
    {
        Pool.Prewarm(ParticlePath + "Glass", 20);
        Pool.Prewarm(GlassPath, 40);
    }

    /// <summary>A piece of glass bursts into splinters, the more the larger it is.</summary>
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

    /// <summary>What is missing has its error line.</summary>
    static T? GetFromPool<T>(string path) where T : PoolObject => Assets.Get<Template>(path) is null ? null : Pool.Get<T>(path);
}

namespace Mirevale.Ui.Effects;

/// <summary>Short feedback: bursts of particles in the world, and what is felt in the hand.</summary>
public class EffectsManager : SinglentonComponent<EffectsManager>
{
    static readonly EngineLogger Log = new("EffectsManager");

    readonly Dictionary<Type, ParticleEffect> particleEffects = new()
    {
        [typeof(BloodParticle)] = new("Particles/Blood", 0.5f),
        [typeof(DustParticle)] = new("Particles/Dust-0", 0.1f),
        [typeof(BulletImpactParticle)] = new("Particles/BulletImpactParticle", 0.01f),
        [typeof(ExplosionParticle)] = new("Particles/ExplosionParticle2", 0),
    };

    /// <summary>The last thing to be felt in the hand.</summary>
    [Probe("effects.haptic")]
    static string LastHaptic { get; set; } = "";

    /// <param name="action">Sets it up, such as its size or colour.</param>
    /// <param name="useDelay">Leaves it out if the last one of its kind came just before.</param>
    public void SummonParticle<T>(Vector2 position, float rotation, Action<T>? action = null, bool useDelay = false) where T : EnginePoolObject
    {
        if (typeof(T) == typeof(BloodParticle) && !Game.Data.Settings.EnableBlood)
            return;
        if (!particleEffects.TryGetValue(typeof(T), out ParticleEffect? effect) || !effect.TrySummon(useDelay))
            return;
        var particle = EnginePoolManager.instance.PopOrCreate<T>(effect.Template, position, rotation);
        action?.Invoke(particle);
    }

    /// <summary>Looks closely at something for a moment, in slow motion. Nothing happens until there is a camera that can.</summary>
    public void ActionMomentEffect(SceneObject trackTarget, float camSize)
    {
    }

    public static void Vibrate(HapticPreset preset) => Feel(preset.ToString());

    public static void VibrateShort() => Feel("Short");

    /// <summary>No computer can be felt: what would be is told to developers and scripts.</summary>
    static void Feel(string haptic)
    {
        if (!Game.Data.Settings.EnableVibration)
            return;
        LastHaptic = haptic;
        Log.Debug($"Haptic: {haptic}");
    }
}

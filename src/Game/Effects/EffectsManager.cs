using Mirevale.Effects.Bursts;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Slowmotion;

namespace Mirevale.Effects;

/// <summary>Short feedback: bursts of particles in the world, and what is felt in the hand.</summary>
public class EffectsManager : SinglentonComponent<EffectsManager>
{
    /// <summary>In seconds of the game.</summary>
    const float CircularSawCooldown = 10;

    static readonly EngineLogger Log = new("EffectsManager");

    readonly Dictionary<Type, ParticleEffect> particleEffects = new()
    {
        [typeof(BloodParticle)] = new("Particles/Blood", 0.5f),
        [typeof(DustParticle)] = new("Particles/Dust-0", 0.1f),
        [typeof(BulletImpactParticle)] = new("Particles/BulletImpactParticle", 0.01f),
        [typeof(ExplosionParticle)] = new("Particles/ExplosionParticle2", 0),
    };

    double lastCircularSawActionEffectTime = double.NegativeInfinity;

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

    /// <summary>Looks closely at something for a moment, in slow motion.</summary>
    public void ActionMomentEffect(SceneObject trackTarget, float camSize)
    {
        if (!CameraFollow.hasInstanceSafe || SlowmotionManager.InstanceIfExist is not { } time || GameSystem.inst is { IsEndScreenOpen: true })
            return;   // in no level, or behind its end screen
        if (CameraFollow.EnemyAndDamageTempFollowEnabled)
            CameraFollow.inst!.TempFollow(new()
            {
                target = trackTarget,
                targetCamSize = camSize,
                inTransitionTime = 0.2f,
                followTime = 1,
                outTransitionTime = 0.3f,
                useTimeDelta = false,
            });
        time.CreateSlowmotion(new()
        {
            targetTimeScaleValue = 0.3f,
            transitionInDuration = 0.35f,
            targetTimeScaleDuration = 1,
            transitionOutDuration = 0.2f,
        });
    }

    /// <summary>The same, but a saw that goes on cutting doesn't slow the game again and again.</summary>
    public void CircularSawActionMoment(SceneObject trackTarget, float camSize)
    {
        if (Clock.Now <= lastCircularSawActionEffectTime + CircularSawCooldown)
            return;
        lastCircularSawActionEffectTime = Clock.Now;
        ActionMomentEffect(trackTarget, camSize);
    }

    public static void Vibrate(HapticPreset preset) => PlayHaptic(Enum.GetName(preset)!);

    public static void VibrateShort() => PlayHaptic("Short");

    /// <summary>No computer can be felt: what would be is told to developers and scripts.</summary>
    static void PlayHaptic(string haptic)
    {
        if (!Game.Data.Settings.EnableVibration)
            return;
        LastHaptic = haptic;
        Log.Debug(haptic);
    }
}

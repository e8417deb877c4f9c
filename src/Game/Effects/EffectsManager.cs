using Mirevale.Effects.Bursts;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Slowmotion;

namespace Mirevale.Effects;

/// <summary>Plays short effects: particles, slow motion and haptic feedback.</summary>
public class EffectsManager : SinglentonComponent<EffectsManager>
{
    const float CircularSawCooldown = 10;   // seconds

    static readonly EngineLogger Log = new("EffectsManager");

    readonly Dictionary<Type, ParticleEffect> particleEffects = new()
    {
        [typeof(BloodParticle)] = new("Particles/Blood", 0.5f),
        [typeof(DustParticle)] = new("Particles/Dust-0", 0.1f),
        [typeof(BulletImpactParticle)] = new("Particles/BulletImpactParticle", 0.01f),
        [typeof(ExplosionParticle)] = new("Particles/ExplosionParticle2", 0),
    };

    double lastCircularSawActionEffectTime = double.NegativeInfinity;

    /// <summary>The most recent haptic feedback, for scripts to check.</summary>
    [Probe("effects.haptic")]
    static string LastHaptic { get; set; } = "";

    /// <param name="action">Customises the new effect, e.g. its size.</param>
    /// <param name="useDelay">Whether to skip the effect if the previous one of its type was only a moment ago.</param>
    public void SummonParticle<T>(Vector2 position, float rotation, Action<T>? action = null, bool useDelay = false) where T : EnginePoolObject
    {
        if (typeof(T) == typeof(BloodParticle) && !Game.Data.Settings.EnableBlood)
            return;
        if (!particleEffects.TryGetValue(typeof(T), out ParticleEffect? effect) || !effect.TrySummon(useDelay))
            return;
        var particle = EnginePoolManager.instance.PopOrCreate<T>(effect.Template, position, rotation);
        action?.Invoke(particle);
    }

    /// <summary>Shows a close-up of an object in slow motion.</summary>
    public void ActionMomentEffect(SceneObject trackTarget, float camSize)
    {
        if (!CameraFollow.hasInstanceSafe || SlowmotionManager.InstanceIfExist is not { } slowmotion || GameSystem.inst is { IsEndScreenOpen: true })
            return;   // not in a level, or the end screen is open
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
        slowmotion.CreateSlowmotion(new()
        {
            targetTimeScaleValue = 0.3f,
            transitionInDuration = 0.35f,
            targetTimeScaleDuration = 1,
            transitionOutDuration = 0.2f,
        });
    }

    /// <summary>Like <see cref="ActionMomentEffect"/>, but with a cooldown.</summary>
    public void CircularSawActionMoment(SceneObject trackTarget, float camSize)
    {
        if (Clock.Now <= lastCircularSawActionEffectTime + CircularSawCooldown)
            return;
        lastCircularSawActionEffectTime = Clock.Now;
        ActionMomentEffect(trackTarget, camSize);
    }

    public static void Vibrate(HapticPreset preset) => PlayHaptic(Enum.GetName(preset)!);

    public static void VibrateShort() => PlayHaptic("Short");

    /// <summary>Logs the feedback instead of playing it, because computers don't vibrate.</summary>
    static void PlayHaptic(string haptic)
    {
        if (!Game.Data.Settings.EnableVibration)
            return;
        LastHaptic = haptic;
        Log.Debug(haptic);
    }
}

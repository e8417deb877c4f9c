using Korvo.Audio;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Electricity;

/// <summary>Sparks now and then, and shocks whoever is in its zone meanwhile.</summary>
public class ZapDevice : Component, ITriggerListener
{
    /// <summary>In metres: it goes on for ever, and would be heard far beyond the picture.</summary>
    const float SoundRange = 25;

    /// <summary>Switched on with all that is seen of a zap.</summary>
    public Particles electicityParticle;
    public AudioInfoSO zapSound;

    /// <summary>Of one shock.</summary>
    public float damage = 5;

    /// <summary>Of a shock, and of what is charged by it, in seconds. Most only hurt.</summary>
    public float? stunTime;

    /// <summary>In seconds, before the first zap.</summary>
    public float startDelay;

    /// <summary>From the beginning of one zap to that of the next; how long one lasts; and for how long a figure isn't shocked again.</summary>
    public RandomRange zapDelay, zapDuration, stickZapCooldown;

    /// <summary>When each figure may be shocked again.</summary>
    readonly Dictionary<SController, double> stickCooldowns = [];
    double nextZapTime, _zapEndTime;

    public bool IsZapping => electicityParticle.Object.Active;

    public void TriggerStays(Collider own, Collider other)
    {
        if (!IsZapping || other.GetInParents<IDamagable>() is not { } target)
            return;
        if (other.GetInParents<SController>() is { } figure)
        {
            if (Clock.Now < stickCooldowns.GetValueOrDefault(figure))
                return;
            stickCooldowns[figure] = Clock.Now + stickZapCooldown.Sample();
        }
        target.TakeDamage(new ElectricityDamageArgs { damage = damage, stunTime = stunTime });
    }

    protected override void OnCreated() => electicityParticle.Object.Active = false;

    protected override void OnStarted() => nextZapTime = Clock.Now + startDelay;

    protected override void OnFrame()
    {
        if (Clock.Now > nextZapTime)
            Zap();
        else if (IsZapping && Clock.Now >= _zapEndTime)
            electicityParticle.Object.Active = false;
    }

    /// <summary>One may begin before the last has ended.</summary>
    [SceneCall]
    public void Zap()
    {
        nextZapTime = Clock.Now + zapDelay.Sample();
        _zapEndTime = Math.Max(_zapEndTime, Clock.Now + zapDuration.Sample());
        electicityParticle.Object.Active = true;
        AudioManager.Instance.Play(zapSound, new() { Position = Object.Position, IsSpatial = true, MaxDistance = SoundRange, PitchFactor = MRandom.Range(0.9f, 1.2f) });
        foreach (SController figure in stickCooldowns.Keys)
            if (!figure.Exists())
                stickCooldowns.Remove(figure);
    }
}

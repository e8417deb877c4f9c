using Korvo.Audio;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Electricity;

/// <summary>Gives off sparks at intervals, and shocks everything in its zone while it does.</summary>
public class ZapDevice : Component, ITriggerListener
{
    const float SoundRange = 25;   // metres; zaps far off screen can't be heard

    public Particles electicityParticle;   // the object with these particles is only active during a zap
    public AudioInfoSO zapSound;
    public float damage = 5;   // per shock
    public float? stunTime;   // seconds; null if shocks don't stun
    public float startDelay;   // seconds before the first zap
    public RandomRange zapDelay,   // seconds from the start of one zap to the next
        zapDuration,   // seconds
        stickZapCooldown;   // seconds before the same figure can get another shock

    readonly Dictionary<SController, double> stickCooldowns = [];   // when each figure can get another shock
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

    /// <summary>Starts a zap, or prolongs the current one.</summary>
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

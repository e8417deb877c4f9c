using Korvo.Audio;
using Mirevale.Effects.Bursts;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Shakes;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Explosives;

/// <summary>Blows up once: it throws and hurts what is near, and sets off its neighbours one after the other.</summary>
public class Explosive : Component, IDamagable, IContactListener, IValidatable
{
    /// <summary>Between two neighbours. In real seconds: slow motion doesn't stretch a chain.</summary>
    const float ChainDelay = 0.2f;

    /// <summary>To whoever stands in the middle of it, and less the further away. A figure is hurt once for each limb.</summary>
    public float explosionDamage = 5;

    /// <summary>An impulse, in N·s.</summary>
    public float explosionForce;
    public float explosionRadius;

    /// <summary>Others that are nearer go off too.</summary>
    public float explosionChainRadius = 3;

    /// <summary>How much further below it seems to blow up: it throws things higher.</summary>
    public float explosionUpwardsModifier;
    public LayerSet explosionMask;

    /// <summary>Whether it goes off when it is struck with an impulse of at least so much.</summary>
    public bool explodeFromCollision;
    public float minCollisionImpulse = 10;

    public AudioInfoSO? explosionAudioInfo;
    public CameraShakeArgs? explosionCameraShake;

    /// <summary>It is outlined, since it can be touched: what flies off when the thing is gone.</summary>
    public Sprite? Debris;

    /// <summary>It is only a part of the thing, of which a wreck is left.</summary>
    public bool LeavesWreck;

    public bool detonated { get; private set; }

    /// <summary>Another blast sets it off by the chain alone.</summary>
    public virtual void TakeDamage(DamageArgs args)
    {
        if (args is BulletDamageArgs or ElectricityDamageArgs)
            Detonate();
    }

    public void ContactBegan(Contact contact)
    {
        if (explodeFromCollision && contact.Impulse.Length() >= minCollisionImpulse)
            Detonate();
    }

    [SceneCall]
    public virtual void Detonate()
    {
        if (Game.IsMapEditor || detonated)
            return;
        detonated = true;
        int chainCount = 0;
        var blast = new Blast(Object, explosionMask, explosionRadius, explosionDamage, explosionForce, explosionUpwardsModifier, Blast.LinearFalloff);
        foreach ((Explosive next, float distance) in blast.Detonate())
            if (distance < explosionChainRadius && next is { detonated: false } && next.Exists())
                next.Run(next.BurnFuse(++chainCount * ChainDelay));
        OnDetonate();
    }

    /// <summary>Ready to blow up once more.</summary>
    public void Rearm() => detonated = false;

    public virtual void OnDetonate()
    {
        AudioManager.Instance.PlayAt(explosionAudioInfo, Object.Position);
        EffectsManager.instance.SummonParticle<ExplosionParticle>(Get<Collider>()?.Bounds.Center ?? Object.Position, 0, blast => blast.Show(explosionRadius, Debris), useDelay: true);
        EffectsManager.Vibrate(HapticPreset.HeavyImpact);
        if (explosionCameraShake != null && CameraFollow.hasInstanceSafe)
            CameraFollow.inst!.ShakeCamera(explosionCameraShake);
        if (!LeavesWreck)
            Object.Destroy();
    }

    public IEnumerable<string> Validate()
    {
        if (explosionRadius <= 0)
            yield return $"{nameof(explosionRadius)} is {explosionRadius}: it reaches nobody.";
        if (explosionMask == default)
            yield return $"{nameof(explosionMask)} is empty: it reaches nobody.";
    }

    /// <summary>It waits while the game is held.</summary>
    IEnumerator<After> BurnFuse(float seconds)
    {
        for (; seconds > 0; seconds -= Clock.IsPaused ? 0 : Clock.RealDelta)
            yield return After.Frame;
        Detonate();
    }
}

using Korvo.Audio;
using Mirevale.Effects.Bursts;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Shakes;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Explosives;

/// <summary>An object that explodes once, pushing and damaging everything nearby and setting off other explosives one by one.</summary>
public class Explosive : Component, IDamagable, IContactListener, IValidatable
{
    const float ChainDelay = 0.2f;   // seconds between explosions, in real time so slow motion doesn't drag out chain reactions

    public float explosionDamage = 5;   // at the centre of the explosion, for each limb hit
    public float explosionForce;   // N·s
    public float explosionRadius;
    public float explosionChainRadius = 3;   // metres within which other explosives are set off
    public float explosionUpwardsModifier;   // metres; makes the push come from below, which throws objects higher
    public LayerSet explosionMask;
    public bool explodeFromCollision;   // whether impacts of at least minCollisionImpulse detonate the object
    public float minCollisionImpulse = 10;   // N·s
    public AudioInfoSO? explosionAudioInfo;
    public CameraShakeArgs? explosionCameraShake;
    public Sprite? Debris;   // sprite for the pieces that fly off; null for the default
    public bool LeavesWreck;   // whether the object stays after the explosion

    public bool detonated { get; private set; }

    /// <summary>Detonates when hit by a bullet or an electric shock. Other explosions set it off after a delay instead.</summary>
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
        foreach ((Explosive nearbyExplosive, float distance) in blast.Detonate())
            if (distance < explosionChainRadius && nearbyExplosive is { detonated: false } && nearbyExplosive.Exists())
                nearbyExplosive.Run(nearbyExplosive.BurnFuse(++chainCount * ChainDelay));
        OnDetonate();
    }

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
            yield return $"{nameof(explosionRadius)} is {explosionRadius}, so the explosion can't hit anything.";
        if (explosionMask == default)
            yield return $"{nameof(explosionMask)} is empty, so the explosion can't hit anything.";
    }

    /// <summary>Detonates after a delay in seconds (real time). The countdown stops while the game is paused.</summary>
    IEnumerator<After> BurnFuse(float seconds)
    {
        for (; seconds > 0; seconds -= Clock.IsPaused ? 0 : Clock.RealDelta)
            yield return After.Frame;
        Detonate();
    }
}

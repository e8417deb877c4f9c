using Korvo.Audio;
using Mirevale.Effects.Bursts;
using Mirevale.Gameplay.Cameras;
using Mirevale.Gameplay.Cameras.Shakes;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Explosives;

/// <summary>Explodes once, which pushes and damages everything nearby and sets off other explosives one by one.</summary>
public class Explosive : Component, IDamagable, IContactListener, IValidatable
{
    const float ChainDelay = 0.2f;   // seconds between two explosions, in real time so slow motion doesn't drag out chain reactions

    public float explosionDamage = 5;   // at the centre, for each limb it hits
    public float explosionForce;   // N·s
    public float explosionRadius;
    public float explosionChainRadius = 3;   // metres within which other explosives go off, too
    public float explosionUpwardsModifier;   // metres; makes the push come from below, which throws objects higher
    public LayerSet explosionMask;
    public bool explodeFromCollision;   // when hit with at least minCollisionImpulse
    public float minCollisionImpulse = 10;   // N·s
    public AudioInfoSO? explosionAudioInfo;
    public CameraShakeArgs? explosionCameraShake;
    public Sprite? Debris;   // pieces that fly off
    public bool LeavesWreck;   // if on, the object isn't destroyed

    public bool detonated { get; private set; }

    /// <summary>Ignores other explosions, because they set it off after a delay instead.</summary>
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

    /// <summary>Explodes after a delay in real time, which only stops while the game is paused.</summary>
    IEnumerator<After> BurnFuse(float seconds)
    {
        for (; seconds > 0; seconds -= Clock.IsPaused ? 0 : Clock.RealDelta)
            yield return After.Frame;
        Detonate();
    }
}

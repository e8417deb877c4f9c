using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.Explosives;
using Mirevale.Stick.Behaviour;

namespace Mirevale.LevelObjects.Fire;

/// <summary>Burns figures and objects inside it, and sets off explosive barrels.</summary>
public class FireArea : Component, ITriggerListener
{
    const float ObjectBurnTime = 1.5f;   // seconds an object keeps burning after leaving the fire
    const float IgnitionSoundCooldown = 1;   // seconds, so the sound doesn't play for every limb that catches fire
    const float MinSquaredChange = 1e-10f;

    public Particles? Particles;   // larger areas emit more particles
    public float BaseEmissionRate;   // particles per second, multiplied by the length of the scale vector
    public List<Collider> Colliders = [];
    public float fireForce = 2;   // seconds (real time) a figure keeps burning after leaving the fire; also the fraction of a limb charred per second
    public bool Terrifies;   // whether enemies are too scared to shoot once they're on fire
    public bool canBurnPlayer = true;
    public LayerSet BurnableLayers = LayerSet.All;
    public AudioInfoSO IgnitionSound = LevelParts.GetLevelSound("FireCatch");

    Vector2 _oldScale;

    public void Enable(bool enable)
    {
        Enabled = enable;
        foreach (Collider collider in Colliders)
            collider.Enabled = enable;
    }

    public void TriggerEntered(Collider own, Collider other)
    {
        if (!BurnableLayers.Has(other.Object.Layer))
            return;
        bool isFlammable = other.GetInParents<SController>() is { } figure ? canBurnPlayer || !figure.IsPlayer : other.GetInParents<FlammableComponent>() != null;
        if (isFlammable)
            AudioManager.Instance.Play(IgnitionSound, new() { Position = other.Object.Position, IsSpatial = true, CooldownTime = IgnitionSoundCooldown });
    }

    public void TriggerStays(Collider own, Collider other)
    {
        SController? figure = other.GetInParents<SController>();
        if (!BurnableLayers.Has(other.Object.Layer) || !canBurnPlayer && figure is { IsPlayer: true })
            return;
        figure?.SetBurning(fireForce);
        if (Terrifies)
            figure?.stickStateController?.AffectEmotion(EmotionType.Fear, 1);
        other.Get<SPhysicsLimb>()?.AddBurnDamagePercent(Clock.Step * fireForce);
        other.Get<ExplosiveBarrel>()?.Detonate();
        other.GetInParents<FlammableComponent>()?.SetOnFire(ObjectBurnTime);
    }

    protected override void OnFrame()
    {
        Vector2 scale = Object.WorldScale;
        if (Particles == null || Vector2.DistanceSquared(scale, _oldScale) < MinSquaredChange)
            return;
        _oldScale = scale;
        Particles.Rate = BaseEmissionRate * scale.Length();
    }
}

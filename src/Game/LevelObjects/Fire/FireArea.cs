using Korvo.Audio;
using Mirevale.Gameplay;
using Mirevale.LevelObjects.Explosives;

namespace Mirevale.LevelObjects.Fire;

/// <summary>Sets on fire who or what stays in it, and barrels off.</summary>
public class FireArea : Component, ITriggerListener
{
    /// <summary>In game seconds: so long a thing burns after it has left.</summary>
    const float ObjectBurnTime = 1.5f;

    /// <summary>A figure catches fire limb by limb, but is heard once.</summary>
    const float CatchSoundCooldown = 1;

    const float MinSquaredChange = 1e-10f;

    /// <summary>The larger the area, the more of them.</summary>
    public Particles? Particles;

    /// <summary>A second, for each unit of the area's scale.</summary>
    public float BaseEmissionRate;
    public List<Collider> Colliders = [];

    /// <summary>For how many real seconds a figure burns after it has left; and how much of a limb is charred in a second.</summary>
    public float fireForce = 2;
    public bool canBurnPlayer = true;

    /// <summary>On other layers nothing burns.</summary>
    public LayerSet BurnableLayers = LayerSet.All;

    /// <summary>Of whoever comes in.</summary>
    public AudioInfoSO CatchSound = LevelParts.LevelSound("FireCatch");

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
        bool burns = other.GetInParents<SController>() is { } figure ? canBurnPlayer || !figure.IsPlayer : other.GetInParents<FlammableComponent>() != null;
        if (burns)
            AudioManager.Instance.Play(CatchSound, new() { Position = other.Object.Position, IsSpatial = true, CooldownTime = CatchSoundCooldown });
    }

    public void TriggerStays(Collider own, Collider other)
    {
        SController? figure = other.GetInParents<SController>();
        if (!BurnableLayers.Has(other.Object.Layer) || !canBurnPlayer && figure is { IsPlayer: true })
            return;
        figure?.SetBurning(fireForce);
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

using Korvo.Audio;
using Mirevale.LevelObjects.Explosives;
using Mirevale.Stick.Damage;

namespace Mirevale.Equipment.Vehicles;

/// <summary>Handles damage, and turns the vehicle into a wreck.</summary>
public partial class Vehicle : IDamagable
{
    const float HitSoundCooldown = 0.025f;   // seconds

    public bool Damagable;
    public VehicleDamageConfig DamageConfig = new();
    public float StartHealth;
    public float MinHealth;   // health never drops below this
    public WorldHealthbar? Healthbar;
    public AudioInfoSO? BulletHitAudioInfo;
    public Explosive? ExplosionComponent;

    /// <summary>Shown together with the wreck, e.g. its smoke.</summary>
    public SceneObject? DestroyedGroup;
    public SpriteVisual? BodyRend, DestroyedBodyRend;

    public event Action<float>? OnTakeDamage;

    public float Health { get; private set; }

    /// <summary>Whether the vehicle has lost all its health. Vehicles that start without health can't be wrecked.</summary>
    protected bool IsWrecked => StartHealth > 0 && Health <= 0;

    public void EnableDamage(bool enable) => Damagable = enable;
    public void SetMaxHealth(float health) => StartHealth = health;

    public void SetHealth(float health)
    {
        Health = health;
        if (health < StartHealth)
            Healthbar?.SetValue(health / StartHealth);
    }

    public void TakeDamage(DamageArgs args)
    {
        if (Health == 0 || !Damagable)
            return;
        float amount = GetDamageAmount(args);
        Health = Math.Clamp(Health - amount, MinHealth, StartHealth);
        Healthbar?.SetValue(Health / StartHealth);
        OnTakeDamage?.Invoke(amount);
        if (Health == 0)
            OnZeroHealth();
    }

    protected virtual void OnZeroHealth()
    {
        Healthbar?.ShowHealthbar(false);
        ShowWreck(true);
        ExplosionComponent?.Detonate();
    }

    /// <summary>Restores the vehicle to its original state after a restart.</summary>
    protected virtual void Repair()
    {
        Health = StartHealth;
        Healthbar?.SetValueHard(1);
        Healthbar?.ShowHealthbar(false);
        ShowWreck(false);
        ExplosionComponent?.Rearm();
    }

    void ShowWreck(bool isWreck)
    {
        if (DestroyedBodyRend != null)
            (BodyRend!.Enabled, DestroyedBodyRend.Enabled) = (!isWreck, isWreck);
        DestroyedGroup?.Active = isWreck;
    }

    float GetDamageAmount(DamageArgs args)
    {
        switch (args)
        {
            case BulletDamageArgs bullet:
                ShowBulletHit(bullet);
                return bullet.damage * DamageConfig.ShotModifier;
            case ExplosionDamageArgs explosion:
                return explosion.damage * DamageConfig.ExplosionModifier;
            case ElectricityDamageArgs shock:
                shock.particleGO?.SetParent(MainRb.Object, keepWorldTransform: false);
                return shock.damage;
            case BaseDamageArgs plain:
                return plain.damage;
            default:
                return 0;   // flames and blades don't harm vehicles
        }
    }

    void ShowBulletHit(BulletDamageArgs bullet)
    {
        if (BulletHitAudioInfo != null)
            AudioManager.Instance.Play(BulletHitAudioInfo, new() { Position = bullet.point, IsSpatial = true, CooldownTime = HitSoundCooldown });
        if (Stick is { IsPlayer: true })
            EffectsManager.Vibrate(HapticPreset.MediumImpact);
    }
}

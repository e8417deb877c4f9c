using Mirevale.Gameplay.Damage;
using Mirevale.Stick.Core.Ragdoll;

namespace Mirevale.Stick.Core;

/// <summary>How the figure is hurt, and what it suffers from.</summary>
public partial class SController
{
    public float maxHealth = 100;
    float _health = 100;

    /// <summary>The old and the new health.</summary>
    public event Action<float, float>? OnHealthChangedEvent;
    public event Action? OnDieEvent;

    /// <summary>Given the health before.</summary>
    public event Action<LimbCollisionInfo, float>? OnLimbCollisionEvent;
    public event Action<SPhysicsLimb, DamageArgs, float>? OnLimbDamageEvent;

    public SCondition condition { get; private set; }

    /// <summary>From 0, where the figure dies, to maxHealth.</summary>
    public float health
    {
        get => _health;
        set
        {
            float old = _health;
            _health = Math.Clamp(value, 0, maxHealth);
            OnHealthChangedEvent?.Invoke(old, _health);
            if (_health <= 0 && condition == SCondition.alive)
                Die();
        }
    }

    public float healthPercent => maxHealth == 0 ? 0 : Math.Clamp(health / maxHealth, 0, 1);

    public void Die()
    {
        condition = SCondition.dead;
        health = 0;
        OnDieEvent?.Invoke();
    }

    void OnLimbCollision(LimbCollisionInfo info) => OnLimbCollisionEvent?.Invoke(info, health);

    void OnLimbGetDamage(SPhysicsLimb limb, DamageArgs args) => OnLimbDamageEvent?.Invoke(limb, args, health);
}

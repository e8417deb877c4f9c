using Mirevale.Gameplay;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Triggers;

/// <summary>A zone that hurts what comes in: a figure once for each limb.</summary>
public class TriggerDamage : Component, ITriggerListener
{
    /// <summary>In real seconds: who has fallen sees where. From the splash until he has sunk so deep he saw it, too.</summary>
    const float ForgivenFallDelay = 0.3f;

    /// <summary>Enough to kill, if nothing else is said.</summary>
    public float Damage = 1000;

    /// <summary>Where to fall is the normal mistake: the player is soon back at his checkpoint, unhurt. All others are hurt.</summary>
    public bool Forgives;

    public void TriggerEntered(Collider own, Collider other)
    {
        if (Forgives && other.GetInParents<SController>() is { IsPlayer: true })
            GameSystem.inst.ForgiveFall(After.RealSeconds(ForgivenFallDelay));
        else
            TryDamage(other.Object, Damage);
    }

    static void TryDamage(SceneObject target, float damage) => target.GetInParents<IDamagable>()?.TakeDamage(new BaseDamageArgs { damage = damage });
}

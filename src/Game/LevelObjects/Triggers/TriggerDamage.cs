using Mirevale.Gameplay;
using Mirevale.Stick.Damage;

namespace Mirevale.LevelObjects.Triggers;

/// <summary>Damages everything that enters this zone. Figures take damage for each limb.</summary>
public class TriggerDamage : Component, ITriggerListener
{
    const float ForgivenFallDelay = 0.3f;   // seconds for players to see where they've fallen, real time

    public float Damage = 1000;   // enough to kill by default

    /// <summary>Whether players who fall in return to the checkpoint unhurt. Everything else still takes damage.</summary>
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

using Mirevale.Gameplay.Damage;

namespace Mirevale.LevelObjects.Triggers;

/// <summary>A zone that hurts what comes in: a figure once for each limb.</summary>
public class TriggerDamage : Component, ITriggerListener
{
    /// <summary>Enough to kill, if nothing else is said.</summary>
    public float Damage = 1000;

    public void TriggerEntered(Collider own, Collider other) => TryDamage(other.Object, Damage);

    static void TryDamage(SceneObject target, float damage) => target.Above<IDamagable>()?.TakeDamage(new BaseDamageArgs { damage = damage });
}

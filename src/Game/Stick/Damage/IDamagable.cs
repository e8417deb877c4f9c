namespace Mirevale.Stick.Damage;

/// <summary>Something that can be hurt or destroyed.</summary>
public interface IDamagable
{
    /// <summary>Applies the damage. Don't keep a reference to `args`, because weapons reuse them.</summary>
    void TakeDamage(DamageArgs args);
}

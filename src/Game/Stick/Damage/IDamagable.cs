namespace Mirevale.Stick.Damage;

/// <summary>Something that can be hurt or destroyed.</summary>
public interface IDamagable
{
    /// <summary>Applies the damage. Don't hold on to the arguments after the call.</summary>
    void TakeDamage(DamageArgs args);
}

namespace Mirevale.Stick.Damage;

/// <summary>Whatever can be hurt or destroyed.</summary>
public interface IDamagable
{
    /// <summary>The record is read during the call and not kept.</summary>
    void TakeDamage(DamageArgs args);
}

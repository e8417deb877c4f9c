namespace Mirevale.Stick.Damage;

/// <summary>The details of a hit. Each subclass is a type of damage, e.g. from an explosion.</summary>
public abstract class DamageArgs
{
    public float damage;   // health points, before the target's multipliers

    /// <summary>The figure that fired the weapon, if any.</summary>
    public SController? Shooter;

    public float GetDamage() => damage;
}

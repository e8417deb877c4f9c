namespace Mirevale.Stick.Damage;

/// <summary>The details of a hit. The subclass tells the target how to react.</summary>
public abstract class DamageArgs
{
    public float damage;   // health points

    /// <summary>The figure that fired the weapon, if any.</summary>
    public SController? Shooter;

    public float GetDamage() => damage;
}

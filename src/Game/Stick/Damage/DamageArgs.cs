namespace Mirevale.Stick.Damage;

/// <summary>The details of a hit. The class tells the target how to react.</summary>
public abstract class DamageArgs
{
    public float damage;   // health points

    /// <summary>The figure that fired the weapon, or null if nobody did.</summary>
    public SController? Shooter;

    public float GetDamage() => damage;
}

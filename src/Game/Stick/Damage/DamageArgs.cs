namespace Mirevale.Stick.Damage;

/// <summary>One hit. Who is hit decides by its class how to react.</summary>
public abstract class DamageArgs
{
    /// <summary>In health points.</summary>
    public float damage;

    /// <summary>Whose weapon hit; null if nobody held it.</summary>
    public SController? Shooter;

    public float GetDamage() => damage;
}

namespace Mirevale.Stick.Damage;

/// <summary>A plain amount without further effect.</summary>
public class BaseDamageArgs : DamageArgs
{
    public string? sourceName;
}

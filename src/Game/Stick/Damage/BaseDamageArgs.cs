namespace Mirevale.Stick.Damage;

/// <summary>Damage of no particular type. Figures and vehicles take it in full, without any multiplier.</summary>
public class BaseDamageArgs : DamageArgs
{
    public string? sourceName;
}

namespace Mirevale.Stick.Damage;

/// <summary>Damage without any special effects.</summary>
public class BaseDamageArgs : DamageArgs
{
    public string? sourceName;
}

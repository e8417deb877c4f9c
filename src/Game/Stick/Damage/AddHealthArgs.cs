namespace Mirevale.Stick.Damage;

public record AddHealthArgs
{
    /// <summary>The figure is heard to be glad.</summary>
    public bool PlayHealCharacterSound;
}

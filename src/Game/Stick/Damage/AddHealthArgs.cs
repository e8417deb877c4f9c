namespace Mirevale.Stick.Damage;

public record AddHealthArgs
{
    /// <summary>Whether the figure laughs with joy.</summary>
    public bool PlayHealCharacterSound;
}

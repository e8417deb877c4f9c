namespace Mirevale.Stick.Damage;

public record AddHealthArgs
{
    /// <summary>Whether the figure laughs when it is healed.</summary>
    public bool PlayHealCharacterSound;
}

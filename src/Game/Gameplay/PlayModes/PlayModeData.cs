namespace Mirevale.Gameplay.PlayModes;

public class PlayModeData
{
    public string? Id;
    public bool IsUnlocked;

    /// <summary>Unlocked, and not yet seen by the player.</summary>
    public bool IsNew;
}

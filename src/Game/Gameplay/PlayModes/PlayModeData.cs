namespace Mirevale.Gameplay.PlayModes;

public class PlayModeData
{
    public string? Id;
    public bool IsUnlocked;

    /// <summary>Whether the mode is unlocked but the player hasn't seen it yet.</summary>
    public bool IsNew;
}

using Mirevale.Data.Saving;

namespace Mirevale.Online.CloudSaves;

/// <summary>A save the player can choose to continue.</summary>
public record CloudSaveOption(string Id, DateTime SaveTime, DataContainer_Game Data)
{
    public const string Local = "Local", Cloud = "Cloud";

    public const string Away = "Away",   // brought along from another server
        Home = "Home";   // left on the player's own server

    public const string PlayedSignedOut = "Since",   // played while signed out
        SavedAtSignOut = "Waiting";   // from before signing out

    /// <summary>What to call the current save when the player compares it with this one.</summary>
    public string CurrentSaveId => Id switch { Home => Away, SavedAtSignOut => PlayedSignedOut, _ => Local };
}

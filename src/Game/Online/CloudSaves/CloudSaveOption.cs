using Mirevale.Data.Saving;

namespace Mirevale.Online.CloudSaves;

/// <summary>A save the player can choose to continue.</summary>
public record CloudSaveOption(string Id, DateTime SaveTime, DataContainer_Game Data)
{
    public const string Local = "Local", Cloud = "Cloud";

    public const string Away = "Away",   // the save the player has brought along from another server
        Home = "Home";   // the save they left on their own server

    public const string PlayedSignedOut = "Since",   // the save played since signing out
        SavedAtSignOut = "Waiting";   // the save from before signing out

    /// <summary>The ID to use for the current save when the player has to choose between it and this one.</summary>
    public string CurrentSaveId => Id switch { Home => Away, SavedAtSignOut => PlayedSignedOut, _ => Local };
}

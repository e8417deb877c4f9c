using Mirevale.Data.Saving;

namespace Mirevale.Online.CloudSaves;

/// <summary>A save the player can choose to continue.</summary>
public record CloudSaveOption(string Id, DateTime SaveTime, DataContainer_Game Data)
{
    public const string Local = "Local", Cloud = "Cloud";

    public const string Away = "Away",   // the save the player has brought back to their own server
        Home = "Home";   // the save the player left on their own server

    public const string PlayedSignedOut = "Since",   // the save played since signing out
        SavedAtSignOut = "Waiting";   // the save from before signing out

    /// <summary>The current save's ID when the player has to choose between that save and this one.</summary>
    public string CurrentSaveId => Id switch { Home => Away, SavedAtSignOut => PlayedSignedOut, _ => Local };
}

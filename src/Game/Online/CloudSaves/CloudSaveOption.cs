using Mirevale.Data.Saving;

namespace Mirevale.Online.CloudSaves;

/// <summary>One of the saves with which the player can go on.</summary>
public record CloudSaveOption(string Id, DateTime SaveTime, DataContainer_Game Data)
{
    public const string Local = "Local", Cloud = "Cloud";

    /// <summary>What he brings along to his own server, and what he had when he left it.</summary>
    public const string Away = "Away", Home = "Home";

    /// <summary>What he has played here while he was signed out, and what he had before.</summary>
    public const string Since = "Since", Waiting = "Waiting";

    /// <summary>What the save that is played is called beside this one.</summary>
    public string CurrentSaveId => Id switch { Home => Away, Waiting => Since, _ => Local };
}

using Mirevale.Data.Saving;

namespace Mirevale.Online.CloudSaves;

/// <summary>One of the saves with which the player can go on.</summary>
public record CloudSaveOption(string Id, DateTime SaveTime, DataContainer_Game Data)
{
    public const string Local = "Local", Cloud = "Cloud";

    /// <summary>What a server still has of him whose host has put back a backup.</summary>
    public const string Former = "Former";

    /// <summary>What he brings along to his own server, and what he had when he left it.</summary>
    public const string Away = "Away", Home = "Home";
}

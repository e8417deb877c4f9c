using Mirevale.Data.Saving;

namespace Mirevale.Online.CloudSaves;

/// <summary>One of the saves with which the player can go on.</summary>
public record CloudSaveOption(string Id, DateTime SaveTime, DataContainer_Game Data)
{
    public const string Local = "Local", Cloud = "Cloud";
}

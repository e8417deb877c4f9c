using Mirevale.Online.CloudSaves;

namespace Mirevale.Data.Records;

public class MetaData : SaveData
{
    /// <summary>The one that saved last.</summary>
    public string? GameVersion;

    public DateTime LastSaveTime;

    /// <summary>The cloud's save that this one goes on from, by its time there, and what was in it.</summary>
    public DateTime? LastCloudSaveTime;
    public string? LastCloudSaveHash;

    /// <summary>The one that was last on its way there. It counts if it has arrived, even if nobody heard of it.</summary>
    public CloudSaveMark? SentCloudSave;

    public int PlayerId;
}

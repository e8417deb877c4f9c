namespace Mirevale.Data.Records;

public class MetaData : SaveData
{
    /// <summary>The one that saved last.</summary>
    public string? GameVersion;

    public DateTime LastSaveTime;

    /// <summary>The cloud's save that this one goes on from, by its time there, and what was in it.</summary>
    public DateTime? LastCloudSaveTime;
    public string? LastCloudSaveHash;

    public int PlayerId;
}

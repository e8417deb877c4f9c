namespace Mirevale.Data.Records;

public class MetaData : SaveData
{
    /// <summary>The one that saved last.</summary>
    public string? GameVersion;

    public DateTime LastSaveTime;
    public DateTime? LastCloudSaveTime;
    public int PlayerId;
}

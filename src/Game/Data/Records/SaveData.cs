using Newtonsoft.Json;

namespace Mirevale.Data.Records;

/// <summary>Says its version when it is written; the one that is read belongs to the file.</summary>
public abstract class SaveData : ISaveData
{
    [JsonProperty(ISaveData.VersionKey, Order = ISaveData.VersionPropertyOrder)]
    public virtual int Version => 1;
}

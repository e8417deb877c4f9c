using Newtonsoft.Json;

namespace Mirevale.Data.Records;

/// <summary>Base class for the parts of a save. Only writes the version, because migrations read it directly from the JSON.</summary>
public abstract class SaveData : ISaveData
{
    [JsonProperty(ISaveData.VersionKey, Order = ISaveData.VersionPropertyOrder)]
    public virtual int Version => 1;
}

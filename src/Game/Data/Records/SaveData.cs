using Newtonsoft.Json;

namespace Mirevale.Data.Records;

/// <summary>Base class for the parts of a save. <see cref="Version"/> is written to the save, but only migrations read it, directly from the JSON.</summary>
public abstract class SaveData : ISaveData
{
    [JsonProperty(ISaveData.VersionKey, Order = ISaveData.VersionPropertyOrder)]
    public virtual int Version => 1;
}

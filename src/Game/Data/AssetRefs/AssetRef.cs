using Newtonsoft.Json;

namespace Mirevale.Data.AssetRefs;

/// <summary>Refers to an asset by its path and loads it on demand. Data files only contain the path.</summary>
[JsonConverter(typeof(AssetRefConverter))]
public abstract class AssetRef
{
    public string path = "";

    public bool IsEmpty => string.IsNullOrEmpty(path);

    internal abstract bool Exists { get; }
}

using Newtonsoft.Json;

namespace Mirevale.Data.AssetRefs;

/// <summary>Refers to an asset by its path, and loads it when it is needed. In data files, this is just the path.</summary>
[JsonConverter(typeof(AssetRefConverter))]
public abstract class AssetRef
{
    public string path = "";

    public bool IsEmpty => string.IsNullOrEmpty(path);

    internal abstract bool Exists { get; }
}

using Newtonsoft.Json;

namespace Mirevale.Data.AssetRefs;

/// <summary>Names a packaged asset, which is loaded when it is wanted. A content file gives its path alone.</summary>
[JsonConverter(typeof(AssetRefConverter))]
public abstract class AssetRef
{
    public string path = "";

    public bool IsEmpty => string.IsNullOrEmpty(path);

    internal abstract bool Exists { get; }
}

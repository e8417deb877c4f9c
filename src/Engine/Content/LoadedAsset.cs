namespace Engine;

/// <summary>An asset in memory and its size in bytes, or the size of its file if the asset doesn't know its own.</summary>
public readonly record struct LoadedAsset(string Path, object Asset, long Size)
{
    public Type Type => Asset.GetType();
}

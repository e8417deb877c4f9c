namespace Engine;

/// <summary>An asset in memory and its size in bytes: of the file where the asset doesn't know better.</summary>
public readonly record struct LoadedAsset(string Path, object Asset, long Size)
{
    public Type Type => Asset.GetType();
}

namespace Engine;

/// <summary>Where an asset comes from. If a file contains several, the path includes its name: "Props/door#leaf".</summary>
sealed record AssetSource(string Path, string Name, AssetFile File, AssetReader Reader)
{
    /// <summary>The type of the asset. A data asset's file names its type.</summary>
    public Type AssetType => Reader.Type == typeof(DataAsset) ? DataClasses.Find(File.Type) ?? Reader.Type : Reader.Type;

    public object Read() => Reader.Read(File, Name);
}

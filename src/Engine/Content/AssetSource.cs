namespace Engine;

/// <summary>Where an asset comes from. The path includes the name in a file that holds several: "Props/door#leaf".</summary>
sealed record AssetSource(string Path, string Name, AssetFile File, AssetReader Reader)
{
    /// <summary>What it is: a data asset says so in its file.</summary>
    public Type AssetType => Reader.Type == typeof(DataAsset) ? DataClasses.Find(File.Type) ?? Reader.Type : Reader.Type;

    public object Read() => Reader.Read(File, Name);
}

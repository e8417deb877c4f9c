namespace Mirevale.Data.Streaming;

/// <summary>Says which files lie in a folder, and which version of each. It is kept there as "Contents.json".</summary>
public class StreamingAssetsDatabase
{
    const string ContentsFileName = "Contents.json";

    /// <summary>Those of all files that are packed maps.</summary>
    public List<StreamingAssetInfo> Maps = [];

    public List<StreamingAssetInfo> AllFiles = [];

    public static string FileIn(string folder) => Path.Combine(folder, ContentsFileName);

    /// <summary>Null if there is none, or a broken one.</summary>
    public static async Task<StreamingAssetsDatabase?> Read(string folder) =>
        await Files.ReadText(FileIn(folder)) is { } text ? JsonUtils.Serializer.Deserialize<StreamingAssetsDatabase>(text) : null;

    /// <summary>Looks through the folder and those below it.</summary>
    public static StreamingAssetsDatabase Of(string folder)
    {
        var database = new StreamingAssetsDatabase();
        if (!Directory.Exists(folder))
            return database;
        foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string path = Path.GetRelativePath(folder, file).Replace('\\', '/');
            if (path.EndsWith(ContentsFileName) || path.EndsWith(".meta"))
                continue;
            var info = new StreamingAssetInfo(path, CRC32.ComputeChecksumFromFile(file));
            database.AllFiles.Add(info);
            if (path.EndsWith(".zip") && path.Contains("Maps"))
                database.Maps.Add(info);
        }
        return database;
    }

    public override string ToString() => JsonUtils.Serializer.Serialize(this);
}

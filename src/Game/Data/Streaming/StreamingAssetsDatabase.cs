namespace Mirevale.Data.Streaming;

/// <summary>Lists the files in a folder with their checksums. Stored in that folder as "Contents.json".</summary>
public class StreamingAssetsDatabase
{
    const string ContentsFileName = "Contents.json";

    public List<StreamingAssetInfo> Maps = [];   // the ZIP files with maps, which are also in AllFiles
    public List<StreamingAssetInfo> AllFiles = [];

    public static string GetContentsPath(string folder) => Path.Combine(folder, ContentsFileName);

    /// <summary>Reads a folder's list. Returns null if the folder has no valid list.</summary>
    public static async Task<StreamingAssetsDatabase?> Read(string folder) =>
        await Files.ReadText(GetContentsPath(folder)) is { } text ? JsonUtils.Serializer.Deserialize<StreamingAssetsDatabase>(text) : null;

    /// <summary>Lists all files in a folder and its subfolders.</summary>
    public static StreamingAssetsDatabase ScanFolder(string folder)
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

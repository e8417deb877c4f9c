using System.Globalization;
using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Core;

namespace Mirevale.Server.Maps;

/// <summary>Stores the files of published maps: the package players download and the pictures shown in lists.</summary>
public sealed class MapStorage(ServerFolder folder)
{
    const string Root = "Maps", PackageName = "Map.zip";

    static readonly TimeSpan MaxPublishTime = TimeSpan.FromHours(1);   // longer than publishing ever takes, so older files without a listed map can be deleted

    public string GetPackagePath(int map) => Path.Combine(GetFolder(map), PackageName);

    public string GetPicturePath(int map, string name) => Path.Combine(GetFolder(map), name);

    /// <returns>The package size in bytes.</returns>
    public long Save(int map, IReadOnlyDictionary<string, byte[]> files)
    {
        Remove(map);
        ServerFolder.CreateFolder(GetFolder(map));
        foreach ((string name, byte[] bytes) in files.Where(static file => file.Key.EndsWith(".jpg", StringComparison.Ordinal) && file.Value.Length > 0))
            ServerFolder.Write(GetPicturePath(map, name), bytes);
        byte[] package = MapPackage.Pack(files);
        ServerFolder.Write(GetPackagePath(map), package);
        return package.Length;
    }

    public void Remove(int map)
    {
        if (Directory.Exists(GetFolder(map)))
            Directory.Delete(GetFolder(map), recursive: true);
    }

    /// <summary>Deletes the files of maps that aren't in the database, e.g. because the map was rejected or its creator deleted their account.</summary>
    public void RemoveOrphans(SqliteConnection db, TimeProvider time)
    {
        if (!Directory.Exists(folder.GetPath(Root)))
            return;
        HashSet<int> publishedMaps = [.. db.Query<int>("SELECT id FROM maps")];
        foreach (DirectoryInfo mapFolder in new DirectoryInfo(folder.GetPath(Root)).EnumerateDirectories())
            if (int.TryParse(mapFolder.Name, CultureInfo.InvariantCulture, out int map) && !publishedMaps.Contains(map) && time.GetUtcNow() - mapFolder.LastWriteTimeUtc > MaxPublishTime)
                Remove(map);
    }

    string GetFolder(int map) => folder.GetPath(Path.Combine(Root, $"{map}"));
}

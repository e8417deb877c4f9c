using System.Globalization;
using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.House;

namespace Mirevale.Server.Maps;

/// <summary>The files of published maps: the package that players download, and the pictures that lists show.</summary>
public sealed class MapShelf(ServerFolder folder)
{
    const string Root = "Maps", PackageName = "Map.zip";

    /// <summary>Longer than any publishing takes.</summary>
    static readonly TimeSpan Late = TimeSpan.FromHours(1);

    public string Package(int map) => Path.Combine(Of(map), PackageName);

    public string Picture(int map, string name) => Path.Combine(Of(map), name);

    /// <returns>How large the package is.</returns>
    public long Put(int map, IReadOnlyDictionary<string, byte[]> files)
    {
        Remove(map);
        ServerFolder.Create(Of(map));
        foreach ((string name, byte[] bytes) in files.Where(static file => file.Key.EndsWith(".jpg", StringComparison.Ordinal) && file.Value.Length > 0))
            ServerFolder.Write(Picture(map, name), bytes);
        byte[] package = MapPackage.Pack(files);
        ServerFolder.Write(Package(map), package);
        return package.Length;
    }

    public void Remove(int map)
    {
        if (Directory.Exists(Of(map)))
            Directory.Delete(Of(map), recursive: true);
    }

    /// <summary>What belongs to no map: it was refused, its maker has left, or the server ended while it came.</summary>
    public void Clear(SqliteConnection db, TimeProvider time)
    {
        if (!Directory.Exists(folder.At(Root)))
            return;
        HashSet<int> known = [.. db.Query<int>("SELECT id FROM maps")];
        foreach (DirectoryInfo each in new DirectoryInfo(folder.At(Root)).EnumerateDirectories())
            if (int.TryParse(each.Name, CultureInfo.InvariantCulture, out int map) && !known.Contains(map) && time.GetUtcNow() - each.LastWriteTimeUtc > Late)
                Remove(map);
    }

    string Of(int map) => folder.At(Path.Combine(Root, $"{map}"));
}

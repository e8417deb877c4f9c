using System.IO.Compression;
using Mirevale.Core.Storage;

namespace Mirevale.Maps.Storage;

/// <summary>A map in a single file: a zip archive of what lies in its folder. Whatever comes in one was packed by a stranger.</summary>
static class MapPackage
{
    public const int MostBytes = 64 * 1024 * 1024;

    const int MostFiles = 64;
    const int MostUnpackedBytes = 2 * MostBytes;

    /// <summary>What is said about each map is read at every start.</summary>
    const int MostMetaBytes = 1024 * 1024;

    public static byte[] Pack(IEnumerable<KeyValuePair<string, byte[]>> files)
    {
        var package = new MemoryStream();
        using (var zip = new ZipArchive(package, ZipArchiveMode.Create, leaveOpen: true))
            foreach ((string name, byte[] bytes) in files)
                zip.Add(name, bytes);
        return package.ToArray();
    }

    public static void Add(this ZipArchive zip, string name, byte[] bytes, CompressionLevel level = CompressionLevel.Optimal)
    {
        using Stream entry = zip.CreateEntry(name, level).Open();
        entry.Write(bytes);
    }

    /// <summary>Fails if it is damaged, or larger than that.</summary>
    public static byte[] Read(this ZipArchiveEntry entry, int mostBytes)
    {
        using Stream body = entry.Open();
        byte[] bytes = body.ReadAtMost(mostBytes).ToArray();
        Demand(CRC32.ComputeChecksum(bytes) == entry.Crc32, $"has a damaged file '{entry.FullName}'");
        return bytes;
    }

    /// <summary>The files by their names, of which none leads out of the map's folder. Fails at whatever no map would have.</summary>
    public static Dictionary<string, byte[]> Unpack(byte[] package)
    {
        Demand(package.Length <= MostBytes, "is too large");
        using var zip = new ZipArchive(new MemoryStream(package));
        var files = new Dictionary<string, byte[]>();
        int left = MostUnpackedBytes;
        foreach (ZipArchiveEntry entry in zip.Entries.Where(static entry => !entry.FullName.EndsWith('/')))
        {
            string name = NameOf(entry);
            Demand(files.Count < MostFiles, "has too many files");
            Demand(!files.Keys.Contains(name, StringComparer.OrdinalIgnoreCase), $"has two files '{name}'");   // one on some systems
            files[name] = entry.Read(left);
            left -= files[name].Length;
        }
        return files;
    }

    /// <summary>The id of the map in it.</summary>
    public static Guid IdOf(Dictionary<string, byte[]> files)
    {
        Demand(files.TryGetValue(MapFolders.Meta, out byte[]? bytes), $"has no '{MapFolders.Meta}'");
        Demand(bytes!.Length <= MostMetaBytes, $"has too much in '{MapFolders.Meta}'");
        var meta = new MetaModel { FileId = Guid.Empty };
        new DataStorage_Json<MetaModel>(meta, "", "").LoadFromBytes(bytes);
        Demand(meta.FileId != Guid.Empty, "has no id");
        return meta.FileId;
    }

    static string NameOf(ZipArchiveEntry entry)
    {
        const string folder = "Package";
        return Path.GetRelativePath(Files.Inside("", folder), Files.Inside(folder, entry.FullName)).Replace('\\', '/');
    }

    static void Demand(bool isSo, string fault)
    {
        if (!isSo)
            throw new InvalidDataException($"The package {fault}.");
    }
}

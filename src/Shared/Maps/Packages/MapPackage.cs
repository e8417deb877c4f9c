using System.IO.Compression;

namespace Tolvar.Shared;

/// <summary>A map in a single file: a zip archive of what lies in its folder. Whatever comes in one was packed by a stranger.</summary>
public static class MapPackage
{
    public const int MostBytes = 64 * 1024 * 1024;

    const int MostFiles = 64;
    const int MostUnpackedBytes = 2 * MostBytes;

    /// <summary>Of "Meta.json", which is read at every start, and of "Config.json", which is read at every play.</summary>
    const int MostTextBytes = 1024 * 1024;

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
    public static Dictionary<string, byte[]> Unpack(byte[] package, int mostBytes = MostUnpackedBytes)
    {
        Demand(package.Length <= MostBytes, "is too large");
        using var zip = new ZipArchive(new MemoryStream(package));
        var files = new Dictionary<string, byte[]>();
        int left = mostBytes;
        foreach (ZipArchiveEntry entry in zip.Entries.Where(static entry => !entry.FullName.EndsWith('/')))
        {
            string name = FileNames.Clean(entry.FullName);
            Demand(files.Count < MostFiles, "has too many files");
            Demand(!files.Keys.Contains(name, StringComparer.OrdinalIgnoreCase), $"has two files '{name}'");   // one on some systems
            files[name] = entry.Read(name.EndsWith(".json", StringComparison.OrdinalIgnoreCase) ? Math.Min(left, MostTextBytes) : left);
            left -= files[name].Length;
        }
        return files;
    }

    /// <summary>What is said about the map in it.</summary>
    public static MetaModel MetaOf(IReadOnlyDictionary<string, byte[]> files)
    {
        Demand(files.TryGetValue(MapFiles.Meta, out byte[]? bytes), $"has no '{MapFiles.Meta}'");
        var meta = new MetaModel { FileId = Guid.Empty };
        MapFiles.Read(bytes!, meta);
        Demand(meta.FileId != Guid.Empty, "has no id");
        meta.ShortenTexts();
        return meta;
    }

    static void Demand(bool isSo, string fault)
    {
        if (!isSo)
            throw new InvalidDataException($"The package {fault}.");
    }
}

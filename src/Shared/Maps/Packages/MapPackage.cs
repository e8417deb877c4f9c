using System.IO.Compression;

namespace Tolvar.Shared;

/// <summary>A map in a single file: a zip archive of what lies in its folder. Whatever comes in one was packed by a stranger.</summary>
public static class MapPackage
{
    public const int MaxBytes = 64 * 1024 * 1024;

    const int MaxFiles = 64;
    const int MaxUnpackedBytes = 2 * MaxBytes;

    /// <summary>Of "Meta.json", which is read at every start, and of "Config.json", which is read at every play.</summary>
    const int MaxJsonBytes = 1024 * 1024;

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
    public static byte[] Read(this ZipArchiveEntry entry, int maxBytes)
    {
        using Stream body = entry.Open();
        byte[] bytes = body.ReadAtMost(maxBytes).ToArray();
        Require(CRC32.ComputeChecksum(bytes) == entry.Crc32, $"has a damaged file '{entry.FullName}'");
        return bytes;
    }

    /// <summary>The files by their names, of which none leads out of the map's folder. Fails at whatever no map would have.</summary>
    public static Dictionary<string, byte[]> Unpack(byte[] package, int maxBytes = MaxUnpackedBytes)
    {
        Require(package.Length <= MaxBytes, "is too large");
        using var zip = new ZipArchive(new MemoryStream(package));
        var files = new Dictionary<string, byte[]>();
        int left = maxBytes;
        foreach (ZipArchiveEntry entry in zip.Entries.Where(static entry => !entry.FullName.EndsWith('/')))
        {
            string name = FileNames.Normalize(entry.FullName);
            Require(files.Count < MaxFiles, "has too many files");
            Require(!files.Keys.Contains(name, StringComparer.OrdinalIgnoreCase), $"has two files '{name}'");   // one on some systems
            files[name] = entry.Read(name.EndsWith(".json", StringComparison.OrdinalIgnoreCase) ? Math.Min(left, MaxJsonBytes) : left);
            left -= files[name].Length;
        }
        return files;
    }

    /// <summary>What is said about the map in it.</summary>
    public static MetaModel ReadMeta(IReadOnlyDictionary<string, byte[]> files)
    {
        Require(files.TryGetValue(MapFiles.Meta, out byte[]? bytes), $"has no '{MapFiles.Meta}'");
        var meta = new MetaModel { FileId = Guid.Empty };
        MapFiles.Read(bytes!, meta);
        Require(meta.FileId != Guid.Empty, "has no id");
        meta.ShortenTexts();
        return meta;
    }

    static void Require(bool condition, string problem)
    {
        if (!condition)
            throw new InvalidDataException($"The package {problem}.");
    }
}

using System.IO.Compression;

namespace Tolvar.Shared;

/// <summary>Packs a map's folder into a zip file and unpacks it again. Packages come from strangers, so unpacking is strict.</summary>
public static class MapPackage
{
    public const int MaxBytes = 64 * 1024 * 1024;

    const int MaxFiles = 64;
    const int MaxUnpackedBytes = 2 * MaxBytes;

    /// <summary>The size limit for JSON files. "Meta.json" is read at every start, and "Config.json" whenever the map is played.</summary>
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

    /// <summary>Reads a zip entry. Throws if it is damaged or exceeds the limit.</summary>
    public static byte[] Read(this ZipArchiveEntry entry, int maxBytes)
    {
        using Stream body = entry.Open();
        byte[] bytes = body.ReadAtMost(maxBytes).ToArray();
        Require(CRC32.ComputeChecksum(bytes) == entry.Crc32, $"has a damaged file '{entry.FullName}'");
        return bytes;
    }

    /// <summary>Returns the package's files by name. Throws if the package is damaged or too large, or contains a file name that leads out of the map's folder.</summary>
    public static Dictionary<string, byte[]> Unpack(byte[] package, int maxBytes = MaxUnpackedBytes)
    {
        Require(package.Length <= MaxBytes, "is too large");
        using var zip = new ZipArchive(new MemoryStream(package));
        var files = new Dictionary<string, byte[]>();
        int remainingBytes = maxBytes;
        foreach (ZipArchiveEntry entry in zip.Entries.Where(static entry => !entry.FullName.EndsWith('/')))
        {
            string name = FileNames.Normalize(entry.FullName);
            Require(files.Count < MaxFiles, "has too many files");
            Require(!files.Keys.Contains(name, StringComparer.OrdinalIgnoreCase), $"has two files '{name}'");   // on some systems, names that differ only in case are the same file
            files[name] = entry.Read(Math.Min(remainingBytes, GetMaxBytes(name)));
            remainingBytes -= files[name].Length;
        }
        return files;
    }

    /// <summary>Returns the size limit for one of a map's files. It's the same for previous versions, e.g. "Meta.json.old", because the game reads those if the current one is missing.</summary>
    public static int GetMaxBytes(string name) => name.Contains(".json", StringComparison.OrdinalIgnoreCase) ? MaxJsonBytes : MaxUnpackedBytes;

    /// <summary>Reads the map's metadata from its files.</summary>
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

using System.IO.Compression;
using Mirevale.Data.Saving;
using Mirevale.Maps.Storage;

namespace Mirevale.Online.CloudSaves;

/// <summary>The contents of a save downloaded from the cloud: progress and maps. Packages with any other files are rejected.</summary>
/// <param name="Progress">The progress file, exactly as uploaded.</param>
/// <param name="Maps">All map files, by their paths in the save.</param>
sealed record CloudPackage(byte[] Progress, IReadOnlyDictionary<string, byte[]> Maps)
{
    /// <summary>The limit for the progress file. Like the maps' JSON files, it's read at every start.</summary>
    public const int MaxProgressBytes = 4 << 20;   // 4 MB

    const int MaxUnpackedBytes = 256 << 20,   // 256 MB
        MaxMapFiles = 20_000;   // enough for 2000 maps, which are all registered at every start

    public static CloudPackage Unpack(byte[] package)
    {
        using var zip = new ZipArchive(new MemoryStream(package));
        var files = new Dictionary<string, byte[]>();
        int remainingBytes = MaxUnpackedBytes;
        foreach (ZipArchiveEntry entry in zip.Entries.Where(static entry => !entry.FullName.EndsWith('/')))
        {
            if (entry.FullName != SaveFolder.ProgressFile && !IsMapFile(entry.FullName))
                throw new InvalidDataException($"'{entry.FullName}' doesn't belong in a save.");
            if (files.Count > MaxMapFiles)
                throw new InvalidDataException("The save has too many files.");
            byte[] bytes = entry.Read(Math.Min(remainingBytes, entry.FullName == SaveFolder.ProgressFile ? MaxProgressBytes : MapPackage.GetMaxBytes(entry.FullName)));
            files.Add(FileNames.Normalize(entry.FullName), bytes);
            remainingBytes -= bytes.Length;
        }
        return files.Remove(SaveFolder.ProgressFile, out byte[]? progress) ? new(progress, files) : throw new InvalidDataException("The save contains no progress.");
    }

    static bool IsMapFile(string path) => path.Split('/') is [MapManager.MapsFolder, var id, var file]
        && Guid.TryParseExact(id, "D", out _) && file.Trim('.', ' ') != "" && file.IndexOfAny([.. Path.GetInvalidFileNameChars(), '\\']) < 0;   // on some systems, backslashes are valid, but they'd count as separators later
}

using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>A packaged file, as passed to its reader.</summary>
public sealed class AssetFile
{
    byte[]? _prefetched;

    internal AssetFile(string root, string path, string extension) => (Root, Path, Extension) = (root, path, extension);

    /// <summary>Relative to the content folder, without the extension.</summary>
    public string Path { get; }
    public string Extension { get; }
    public string Name => Path[(Path.LastIndexOf('/') + 1)..];

    public byte[] Bytes => Interlocked.Exchange(ref _prefetched, null) ?? File.ReadAllBytes(FullPath);
    public string Text => new StreamReader(new MemoryStream(Bytes), Encoding.UTF8).ReadToEnd();

    /// <summary>Returns the file with the same path but another extension, e.g. ".sprite.json", or null if there is none.</summary>
    public AssetFile? Sibling(string extension) => Sibling(Name, extension);

    /// <summary>Returns a file in the same folder, or null if there is none.</summary>
    public AssetFile? Sibling(string name, string extension)
    {
        var other = new AssetFile(Root, Path[..^Name.Length] + name, extension);
        return File.Exists(other.FullPath) ? other : null;
    }

    /// <summary>The content folder.</summary>
    internal string Root { get; }

    public override string ToString() => Path + Extension;

    /// <summary>The class a data asset names. Empty for other files.</summary>
    internal string Type = "";

    /// <summary>The names that can follow "#" in a path. A single empty name if the file itself is the asset.</summary>
    internal string[] Names = [""];

    internal JObject Json => JObject.Load(
        new JsonTextReader(new StringReader(Text)) { DateParseHandling = DateParseHandling.None },
        new() { DuplicatePropertyNameHandling = DuplicatePropertyNameHandling.Error });

    /// <summary>The last error its reader threw, to avoid logging it again at every attempt.</summary>
    internal string? LastError;

    internal long Size => new FileInfo(FullPath).Length;

    /// <summary>Loads the file early, so its reader doesn't have to wait for the disk.</summary>
    internal byte[] Prefetch() => _prefetched = File.ReadAllBytes(FullPath);

    /// <summary>Formats it as a line of an index file.</summary>
    internal string ToLine() => string.Join('\t', [Path, Extension, Type, .. Names]);

    internal static AssetFile FromLine(string root, string line) => line.Split('\t') is [var path, var extension, var type, .. var names]
        ? new(root, path, extension) { Type = type, Names = names } : throw new InvalidDataException($"A broken line in the index: {line}");

    string FullPath => System.IO.Path.Combine(Root, Path + Extension);
}

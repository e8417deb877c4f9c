using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>A packaged file as its reader gets it.</summary>
public sealed class AssetFile
{
    byte[]? _prefetched;

    internal AssetFile(string root, string path, string extension) => (Root, Path, Extension) = (root, path, extension);

    /// <summary>In the content folder, without the ending.</summary>
    public string Path { get; }
    public string Extension { get; }
    public string Name => Path[(Path.LastIndexOf('/') + 1)..];

    public byte[] Bytes => Interlocked.Exchange(ref _prefetched, null) ?? File.ReadAllBytes(FullPath);
    public string Text => new StreamReader(new MemoryStream(Bytes), Encoding.UTF8).ReadToEnd();

    /// <summary>The file of the same path with another ending, such as ".sprite.json"; null if there is none.</summary>
    public AssetFile? Sibling(string extension) => Sibling(Name, extension);

    /// <summary>A file of the same folder; null if there is none.</summary>
    public AssetFile? Sibling(string name, string extension)
    {
        var other = new AssetFile(Root, Path[..^Name.Length] + name, extension);
        return File.Exists(other.FullPath) ? other : null;
    }

    /// <summary>The content folder.</summary>
    internal string Root { get; }

    public override string ToString() => Path + Extension;

    /// <summary>The class that a data asset names; else empty.</summary>
    internal string Type = "";

    /// <summary>What can be asked for after "#"; one empty name where the file is the asset.</summary>
    internal string[] Names = [""];

    internal JObject Json => JObject.Load(
        new JsonTextReader(new StringReader(Text)) { DateParseHandling = DateParseHandling.None },
        new() { DuplicatePropertyNameHandling = DuplicatePropertyNameHandling.Error });

    /// <summary>What its reader said last: whoever asks again needn't be told the same.</summary>
    internal string? LastError;

    internal long Size => new FileInfo(FullPath).Length;

    /// <summary>Reads ahead, so that its reader needn't wait for the disk.</summary>
    internal byte[] Prefetch() => _prefetched = File.ReadAllBytes(FullPath);

    /// <summary>As it stands in a written index.</summary>
    internal string ToLine() => string.Join('\t', [Path, Extension, Type, .. Names]);

    internal static AssetFile FromLine(string root, string line) => line.Split('\t') is [var path, var extension, var type, .. var names]
        ? new(root, path, extension) { Type = type, Names = names } : throw new InvalidDataException($"A broken line in the index: {line}");

    string FullPath => System.IO.Path.Combine(Root, Path + Extension);
}

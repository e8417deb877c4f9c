using System.Text;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>A content file, as passed to the reader that creates its assets.</summary>
public sealed class AssetFile
{
    byte[]? _prefetched;

    internal AssetFile(string root, string path, string extension) => (Root, Path, Extension) = (root, path, extension);

    /// <summary>The path relative to the content folder, without the extension.</summary>
    public string Path { get; }
    public string Extension { get; }
    public string Name => Path[(Path.LastIndexOf('/') + 1)..];

    public byte[] Bytes => Interlocked.Exchange(ref _prefetched, null) ?? File.ReadAllBytes(FullPath);
    public string Text => new StreamReader(new MemoryStream(Bytes), Encoding.UTF8).ReadToEnd();

    /// <summary>Returns the file with the same path but another extension, e.g. ".sprite.json", or null if there is none.</summary>
    public AssetFile? FindSibling(string extension) => FindSibling(Name, extension);

    /// <summary>Returns a file in the same folder, or null if there is none.</summary>
    public AssetFile? FindSibling(string name, string extension)
    {
        var sibling = new AssetFile(Root, Path[..^Name.Length] + name, extension);
        return File.Exists(sibling.FullPath) ? sibling : null;
    }

    /// <summary>The folder <see cref="Path"/> is relative to.</summary>
    internal string Root { get; }

    public override string ToString() => Path + Extension;

    /// <summary>The class named in a data asset's file. Empty for other files.</summary>
    internal string Type = "";

    /// <summary>The names of the assets in the file, which follow "#" in their paths. If the whole file is one asset, there is a single empty name.</summary>
    internal string[] Names = [""];

    internal JObject Json => JObject.Load(
        new JsonTextReader(new StringReader(Text)) { DateParseHandling = DateParseHandling.None },
        new() { DuplicatePropertyNameHandling = DuplicatePropertyNameHandling.Error });

    /// <summary>The reader's last error, which isn't logged again if the next attempt fails in the same way.</summary>
    internal string? LastError;

    internal long Size => new FileInfo(FullPath).Length;

    /// <summary>Reads the file ahead of time, so that its reader doesn't have to wait for the disk.</summary>
    internal byte[] Prefetch() => _prefetched = File.ReadAllBytes(FullPath);

    /// <summary>Returns the file's line in the index.</summary>
    internal string ToLine() => string.Join('\t', [Path, Extension, Type, .. Names]);

    internal static AssetFile FromLine(string root, string line) => line.Split('\t') is [var path, var extension, var type, .. var names]
        ? new(root, path, extension) { Type = type, Names = names } : throw new InvalidDataException($"The content index has an invalid line: {line}");

    string FullPath => System.IO.Path.Combine(Root, Path + Extension);
}

using Newtonsoft.Json;

namespace Engine;

/// <summary>Lists the files in a content folder. Immutable, so it can be used on any thread.</summary>
sealed class AssetIndex
{
    const string SceneExtension = ".scene.json";

    /// <summary>The extensions of files that aren't assets themselves: scenes and sprite descriptions.</summary>
    static readonly string[] NonAssetExtensions = [SceneExtension, ".sprite.json"];

    readonly List<AssetFile> _files;
    readonly ILookup<string, AssetSource> _sources;

    AssetIndex(IEnumerable<AssetFile> files, IReadOnlyList<AssetReader> readers)
    {
        _files = [.. files];
        All = [.. _files.SelectMany(file => GetSources(file, readers))];
        _sources = All.ToLookup(source => source.Path);
        Scenes = _files.Where(file => file.Extension == SceneExtension).ToLookup(file => file.Name);
    }

    /// <summary>The scene files from all folders, by scene name.</summary>
    public ILookup<string, AssetFile> Scenes { get; }

    public AssetSource[] All { get; }

    public AssetSource? Find(Type type, string path) => _sources[path].FirstOrDefault(source => type.IsAssignableFrom(source.AssetType));

    /// <summary>
    /// Reads the index the build has written next to `folder`, or scans the folder if there is none. `extra` is always scanned.
    /// </summary>
    public static AssetIndex Load(string folder, string? extra, IReadOnlyList<AssetReader> readers)
    {
        IEnumerable<AssetFile> files = File.Exists(GetIndexPath(folder))
            ? File.ReadLines(GetIndexPath(folder)).Select(line => AssetFile.FromLine(folder, line))
            : Scan(folder, folder, readers);
        return new(extra is null ? files : files.Concat(Scan(Path.GetDirectoryName(extra)!, extra, readers)), readers);
    }

    /// <summary>Writes an index file, and returns the files listed in it.</summary>
    public static AssetFile[] Write(string folder, string target, IReadOnlyList<AssetReader> readers)
    {
        AssetFile[] files = [.. Scan(folder, folder, readers)];
        File.WriteAllLines(GetIndexPath(target), files.Select(file => file.ToLine()));
        return files;
    }

    static string GetIndexPath(string folder) => folder + ".index";

    /// <summary>Finds all files in a folder. Their paths are relative to `root`.</summary>
    static IEnumerable<AssetFile> Scan(string root, string folder, IReadOnlyList<AssetReader> readers)
    {
        if (!Directory.Exists(folder))
            yield break;
        string[] extensions = [.. readers.Select(r => r.Extension).Concat(NonAssetExtensions).OrderByDescending(extension => extension.Length)];
        foreach (string fullPath in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string path = Path.GetRelativePath(root, fullPath).Replace('\\', '/'), extension = extensions.FirstOrDefault(path.EndsWith) ?? Path.GetExtension(path);
            var file = new AssetFile(root, path[..^extension.Length], extension);
            try
            {
                ReadHeader(file, readers);
            }
            catch (Exception e)
            {
                EngineLog.Error($"{file}: {e.Message}");
            }
            yield return file;
        }
    }

    static void ReadHeader(AssetFile file, IReadOnlyList<AssetReader> readers)
    {
        if (readers.FirstOrDefault(r => r.Extension == file.Extension && r.Names is not null) is { } reader)
            file.Names = [.. reader.Names!(file)];
        if (file.Extension != ".json")
            return;
        using var json = new JsonTextReader(new StringReader(file.Text));
        if (json.Read() && json.Read() && json.Value is "type")
            file.Type = json.ReadAsString() ?? "";
    }

    static IEnumerable<AssetSource> GetSources(AssetFile file, IReadOnlyList<AssetReader> readers)
    {
        if (NonAssetExtensions.Contains(file.Extension))
            return [];
        AssetReader[] matchingReaders = [.. readers.Where(r => r.Extension == file.Extension && r.Type == typeof(DataAsset) == (file.Type != ""))];
        if (matchingReaders.Length == 0)
            matchingReaders = [readers.First(r => r.Extension == AssetReader.Fallback)];
        return from reader in matchingReaders from name in file.Names select new AssetSource(name == "" ? file.Path : $"{file.Path}#{name}", name, file, reader);
    }
}

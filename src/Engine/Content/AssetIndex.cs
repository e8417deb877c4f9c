using Newtonsoft.Json;

namespace Engine;

/// <summary>What lies in a content folder. It never changes once it is made, so any thread may look things up.</summary>
sealed class AssetIndex
{
    const string SceneExtension = ".scene.json";

    /// <summary>Files that are no assets: scenes, and what is told about a picture beside it.</summary>
    static readonly string[] OtherExtensions = [SceneExtension, ".sprite.json"];

    readonly List<AssetFile> _files;
    readonly ILookup<string, AssetSource> _sources;

    AssetIndex(IEnumerable<AssetFile> files, IReadOnlyList<AssetReader> readers)
    {
        _files = [.. files];
        All = [.. _files.SelectMany(file => SourcesIn(file, readers))];
        _sources = All.ToLookup(source => source.Path);
        Scenes = _files.Where(file => file.Extension == SceneExtension).ToLookup(file => file.Name);
    }

    /// <summary>Level files by the name of their scene, whatever folder they lie in.</summary>
    public ILookup<string, AssetFile> Scenes { get; }

    public AssetSource[] All { get; }

    public AssetSource? Find(Type type, string path) => _sources[path].FirstOrDefault(source => type.IsAssignableFrom(source.AssetType));

    /// <summary>The one that the build wrote beside the folder; without it, the folder is looked through. An extra folder always is.</summary>
    public static AssetIndex Of(string folder, string? extra, IReadOnlyList<AssetReader> readers)
    {
        IEnumerable<AssetFile> files = File.Exists(IndexPath(folder))
            ? File.ReadLines(IndexPath(folder)).Select(line => AssetFile.FromLine(folder, line))
            : Scan(folder, folder, readers);
        return new(extra is null ? files : files.Concat(Scan(Path.GetDirectoryName(extra)!, extra, readers)), readers);
    }

    /// <summary>Gives the files that it names.</summary>
    public static AssetFile[] Write(string folder, string target, IReadOnlyList<AssetReader> readers)
    {
        AssetFile[] files = [.. Scan(folder, folder, readers)];
        File.WriteAllLines(IndexPath(target), files.Select(file => file.ToLine()));
        return files;
    }

    static string IndexPath(string folder) => folder + ".index";

    /// <summary>Paths begin at the root.</summary>
    static IEnumerable<AssetFile> Scan(string root, string folder, IReadOnlyList<AssetReader> readers)
    {
        if (!Directory.Exists(folder))
            yield break;
        string[] extensions = [.. readers.Select(r => r.Extension).Concat(OtherExtensions).OrderByDescending(extension => extension.Length)];
        foreach (string full in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string path = Path.GetRelativePath(root, full).Replace('\\', '/'), extension = extensions.FirstOrDefault(path.EndsWith) ?? Path.GetExtension(path);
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

    static IEnumerable<AssetSource> SourcesIn(AssetFile file, IReadOnlyList<AssetReader> readers)
    {
        if (OtherExtensions.Contains(file.Extension))
            return [];
        AssetReader[] fitting = [.. readers.Where(r => r.Extension == file.Extension && r.Type == typeof(DataAsset) == (file.Type != ""))];
        if (fitting.Length == 0)
            fitting = [readers.First(r => r.Extension == AssetReader.Fallback)];
        return from reader in fitting from name in file.Names select new AssetSource(name == "" ? file.Path : $"{file.Path}#{name}", name, file, reader);
    }
}

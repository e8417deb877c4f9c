using Newtonsoft.Json;

namespace Engine;

/// <summary>What lies in a content folder. It never changes once it is made, so any thread may look things up.</summary>
sealed class AssetIndex
{
    const string SceneEnding = ".scene.json";

    /// <summary>Files that are no assets: scenes, and what is told about a picture beside it.</summary>
    static readonly string[] OtherEndings = [SceneEnding, ".sprite.json"];

    readonly List<AssetFile> _files;
    readonly ILookup<string, AssetSource> _sources;

    AssetIndex(IEnumerable<AssetFile> files, IReadOnlyList<AssetReader> readers)
    {
        _files = [.. files];
        All = [.. _files.SelectMany(file => SourcesIn(file, readers))];
        _sources = All.ToLookup(source => source.Path);
        Scenes = _files.Where(file => file.Ending == SceneEnding).ToLookup(file => file.Name);
    }

    /// <summary>Level files by the name of their scene, whatever folder they lie in.</summary>
    public ILookup<string, AssetFile> Scenes { get; }

    public AssetSource[] All { get; }

    public AssetSource? Find(Type type, string path) => _sources[path].FirstOrDefault(source => type.IsAssignableFrom(source.Kind));

    /// <summary>The one that the build wrote beside the folder; without it, the folder is looked through. An extra folder always is.</summary>
    public static AssetIndex Of(string folder, string? extra, IReadOnlyList<AssetReader> readers)
    {
        IEnumerable<AssetFile> files = File.Exists(FileOf(folder))
            ? File.ReadLines(FileOf(folder)).Select(line => AssetFile.FromLine(folder, line))
            : LookThrough(folder, folder, readers);
        return new(extra is null ? files : files.Concat(LookThrough(Path.GetDirectoryName(extra)!, extra, readers)), readers);
    }

    /// <summary>Gives the files that it names.</summary>
    public static AssetFile[] Write(string folder, string target, IReadOnlyList<AssetReader> readers)
    {
        AssetFile[] files = [.. LookThrough(folder, folder, readers)];
        File.WriteAllLines(FileOf(target), files.Select(file => file.ToLine()));
        return files;
    }

    static string FileOf(string folder) => folder + ".index";

    /// <summary>Paths begin at the root.</summary>
    static IEnumerable<AssetFile> LookThrough(string root, string folder, IReadOnlyList<AssetReader> readers)
    {
        if (!Directory.Exists(folder))
            yield break;
        string[] endings = [.. readers.Select(r => r.Ending).Concat(OtherEndings).OrderByDescending(ending => ending.Length)];
        foreach (string full in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string path = Path.GetRelativePath(root, full).Replace('\\', '/'), ending = endings.FirstOrDefault(path.EndsWith) ?? Path.GetExtension(path);
            var file = new AssetFile(root, path[..^ending.Length], ending);
            try
            {
                LookInto(file, readers);
            }
            catch (Exception e)
            {
                EngineLog.Error($"{file}: {e.Message}");
            }
            yield return file;
        }
    }

    static void LookInto(AssetFile file, IReadOnlyList<AssetReader> readers)
    {
        if (readers.FirstOrDefault(r => r.Ending == file.Ending && r.Names is not null) is { } reader)
            file.Names = [.. reader.Names!(file)];
        if (file.Ending != ".json")
            return;
        using var json = new JsonTextReader(new StringReader(file.Text));
        if (json.Read() && json.Read() && json.Value is "type")
            file.Type = json.ReadAsString() ?? "";
    }

    static IEnumerable<AssetSource> SourcesIn(AssetFile file, IReadOnlyList<AssetReader> readers)
    {
        if (OtherEndings.Contains(file.Ending))
            return [];
        AssetReader[] fitting = [.. readers.Where(r => r.Ending == file.Ending && r.Type == typeof(DataAsset) == (file.Type != ""))];
        if (fitting.Length == 0)
            fitting = [readers.First(r => r.Ending == AssetReader.AnyOther)];
        return from reader in fitting from name in file.Names select new AssetSource(name == "" ? file.Path : $"{file.Path}#{name}", name, file, reader);
    }
}

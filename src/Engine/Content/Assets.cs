using System.Collections.Concurrent;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>Everything packaged, asked for by its path in the content folder, without the ending. Each kind and path is read once.</summary>
public static partial class Assets
{
    static readonly List<AssetReader> Readers = [];
    static readonly Dictionary<(Type Kind, string Path), Func<object>> Generated = [];
    static readonly ConcurrentDictionary<Type, ConcurrentDictionary<string, object>> Caches = [];

    /// <summary>Saved games are read beside the main thread, and ask for packaged texts there.</summary>
    static readonly Lock Reading = new();
    static Lazy<AssetIndex> _index = null!;

    static Assets()
    {
        AddReader(".json", DataAsset.Read);
        AddReader(".json", static (file, _) => new TextAsset(file.Name, file.Text));
        AddReader(".txt", static (file, _) => new TextAsset(file.Name, file.Text));
        AddReader(AssetReader.Fallback, static (file, _) => new BytesAsset(file.Bytes));
        Root = Path.Combine(AppContext.BaseDirectory, "content");
    }

    /// <summary>The content folder. What lies in it is looked up anew when it is set.</summary>
    public static string Root
    {
        get;
        set { (field, Extra) = (Path.TrimEndingDirectorySeparator(Path.GetFullPath(value)), null); RefreshIndex(); }
    }

    /// <summary>A folder from elsewhere that counts as if it lay in the content folder, under its own name: levels that only tests play. It goes when the root changes.</summary>
    public static string? Extra
    {
        get;
        set { field = value is null ? null : Path.GetFullPath(value); RefreshIndex(); }
    }

    /// <summary>Null and an error line if it is missing.</summary>
    public static T? Get<T>(string path) where T : class
    {
        if (Cache<T>.Loaded.TryGetValue(path, out object? asset))
            return (T)asset;
        if (!Find(typeof(T), path, out asset))
            EngineLog.Error($"There is no {typeof(T).Name} '{path}'.");
        return (T?)asset;
    }

    /// <summary>The same, with as much as possible done beside the main thread.</summary>
    public static async Task<T?> GetAsync<T>(string path) where T : class
    {
        if (!Cache<T>.Loaded.ContainsKey(path) && Index.Find(typeof(T), path) is { } source)
        {
            if (!source.Reader.IsHeavy)
                await Worker.Run(source.File.Prefetch);
            else if (await Worker.Run(() => Read(source)) is { } asset)
                CacheOf(source.AssetType).TryAdd(path, asset);
        }
        return Get<T>(path);
    }

    /// <summary>All of a kind in a folder and those below it, in ordinal order of their paths.</summary>
    public static List<T> All<T>(string folder) where T : class => [.. Paths<T>(folder).Select(Get<T>).OfType<T>()];

    /// <summary>Where they lie, without reading any of them.</summary>
    public static IEnumerable<string> Paths<T>(string folder) where T : class => PathsOf(typeof(T), folder + "/").Order(StringComparer.Ordinal);

    /// <summary>Asks without an error line, on any thread.</summary>
    public static bool Has<T>(string path) where T : class => typeof(T) == typeof(Template)
        ? Templates.Get(path) is not null
        : Generated.ContainsKey((typeof(T), path)) || Index.Find(typeof(T), path) is not null;

    /// <summary>
    /// Brings a kind of asset. 'read' gets the file and, for "file#name", the name; 'names' lists those in a file that holds several.
    /// What is 'heavy' can be read on any thread, and is let go of when nothing holds it.
    /// </summary>
    public static void AddReader<T>(string extension, Func<AssetFile, string, T> read, Func<AssetFile, IEnumerable<string>>? names = null, bool heavy = false) where T : class
    {
        AssetReader? reader = Readers.Find(r => r.Type == typeof(T) && r.Extension == extension);
        if (reader is null)
        {
            Readers.Add(reader = new(typeof(T), extension, read));
            RefreshIndex();
        }
        (reader.Read, reader.Names, reader.IsHeavy) = (read, names, heavy);
    }

    /// <summary>One that code makes when it is first asked for. Added from an [AtStart] method; a file of the same kind and path comes second.</summary>
    public static void Add<T>(string path, Func<T> make) where T : class => Generated.Add((typeof(T), path), make);

    /// <summary>Sets a thing's authored values as a content file would. Mistakes are error lines that begin with where they are.</summary>
    public static void Fill(object thing, JObject values, string where) => new ValueReader(where).Fill(thing, values);

    /// <summary>Data assets are read anew from now on: at a reset of the game.</summary>
    public static void ForgetData()
    {
        foreach ((Type kind, ConcurrentDictionary<string, object> cache) in Caches)
            if (kind.IsInterface || kind.IsAssignableTo(typeof(DataAsset)))
                cache.Clear();
        foreach (Template template in Templates.All.Values)
            template.ForgetSample();
    }

    /// <summary>Reads and builds everything packaged, and gives the error lines: of what is broken, misspelt, missing or left empty.</summary>
    public static List<string> Check() => ContentValidator.Run();

    /// <summary>Leaves an index of a content folder and its drawings, read once and for all, beside the packaged one, for programs that start later. The build calls it.</summary>
    public static void WriteIndex(string folder)
    {
        Loop.Begin();
        VectorSheet.Prebuild(AssetIndex.Write(folder, Root, Readers).Where(file => file.Extension == ".svg"), Root);
    }

    internal static AssetIndex Index => _index.Value;
    internal static IEnumerable<(Type Kind, string Path)> AllGenerated => Generated.Keys;

    /// <summary>False if there is none. One that can't be read is null, and has its error line.</summary>
    internal static bool Find(Type type, string path, out object? asset)
    {
        lock (Reading)
        {
            if (CacheOf(type).TryGetValue(path, out asset))
                return true;
            if (type == typeof(Template))
                asset = Templates.Get(path);
            else if (Generated.TryGetValue((type, path), out Func<object>? make))
                asset = make();
            else if (Index.Find(type, path) is not { } source)
                return false;
            else if (!CacheOf(source.AssetType).TryGetValue(path, out asset) && (asset = Read(source)) is null)
                return true;
            if (asset is null)
                return false;
            Store(type, path, asset);
            return true;
        }
    }

    /// <summary>Whether a text where this type is wanted means an asset.</summary>
    internal static bool IsAssetType(Type type) =>
        type.IsInterface || type == typeof(Template) || type.IsAssignableTo(typeof(DataAsset)) || Readers.Exists(r => r.Type == type);

    internal static void Store(Type type, string path, object asset) => CacheOf(type)[path] = asset;

    internal static void Reset()
    {
        foreach (ConcurrentDictionary<string, object> cache in Caches.Values)
            cache.Clear();
        Generated.Clear();
        Templates.Reset();
    }

    static object? Read(AssetSource source)
    {
        try
        {
            return source.Read();
        }
        catch (Exception e)
        {
            if (source.File.LastError != e.Message)
                EngineLog.Error($"{source.File}: {source.File.LastError = e.Message}");
            return null;
        }
    }

    static ConcurrentDictionary<string, object> CacheOf(Type kind) => Caches.GetOrAdd(kind, static _ => []);

    /// <summary>What is loaded of a kind, by path, at hand without looking for the kind.</summary>
    static class Cache<T> { public static readonly ConcurrentDictionary<string, object> Loaded = CacheOf(typeof(T)); }

    /// <summary>The path is compared first: to find out a file's kind takes longer, and the game asks for forty folders while it starts.</summary>
    static IEnumerable<string> PathsOf(Type type, string start)
    {
        return type == typeof(Template) ? Templates.All.Keys.Where(IsThere)
            : Generated.Keys.Where(generated => generated.Kind == type && IsThere(generated.Path)).Select(generated => generated.Path)
                .Union(Index.All.Where(source => IsThere(source.Path) && type.IsAssignableFrom(source.AssetType)).Select(source => source.Path));

        bool IsThere(string path) => path.StartsWith(start, StringComparison.Ordinal);
    }

    internal static void RefreshIndex() => _index = new(() => AssetIndex.Of(Root, Extra, Readers));
}

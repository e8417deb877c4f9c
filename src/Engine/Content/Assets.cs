using System.Collections.Concurrent;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>Provides all packaged assets by their path in the content folder, without the extension. Each type and path is read only once.</summary>
public static partial class Assets
{
    static readonly List<AssetReader> Readers = [];
    static readonly Dictionary<(Type Kind, string Path), Func<object>> Generated = [];
    static readonly ConcurrentDictionary<Type, ConcurrentDictionary<string, object>> Caches = [];

    /// <summary>Needed because saves are read on other threads, which use packaged texts.</summary>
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

    /// <summary>The content folder. Setting it triggers a new scan.</summary>
    public static string Root
    {
        get;
        set { (field, Extra) = (Path.TrimEndingDirectorySeparator(Path.GetFullPath(value)), null); RefreshIndex(); }
    }

    /// <summary>
    /// A folder from elsewhere that is treated as a subfolder of the content folder, for levels only tests play. Reset when <see cref="Root"/> changes.
    /// </summary>
    public static string? Extra
    {
        get;
        set { field = value is null ? null : Path.GetFullPath(value); RefreshIndex(); }
    }

    /// <summary>Logs an error and returns null if there is no such asset.</summary>
    public static T? Get<T>(string path) where T : class
    {
        if (Cache<T>.Loaded.TryGetValue(path, out object? asset))
            return (T)asset;
        if (!Find(typeof(T), path, out asset))
            EngineLog.Error($"There is no {typeof(T).Name} '{path}'.");
        return (T?)asset;
    }

    /// <summary>Like <see cref="Get{T}"/>, but does as much as possible on another thread.</summary>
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

    /// <summary>Returns all assets of a type in a folder and its subfolders, in ordinal order of their paths.</summary>
    public static List<T> All<T>(string folder) where T : class => [.. Paths<T>(folder).Select(Get<T>).OfType<T>()];

    /// <summary>Returns the paths of all assets of a type in a folder and its subfolders, without reading them.</summary>
    public static IEnumerable<string> Paths<T>(string folder) where T : class => PathsOf(typeof(T), folder + "/").Order(StringComparer.Ordinal);

    /// <summary>Returns whether there is such an asset, without logging an error. Can be called on any thread.</summary>
    public static bool Has<T>(string path) where T : class => typeof(T) == typeof(Template)
        ? Templates.Get(path) is not null
        : Generated.ContainsKey((typeof(T), path)) || Index.Find(typeof(T), path) is not null;

    /// <summary>
    /// Registers a type of asset. 'read' receives the file and, for "file#name", the name; 'names' lists the names in a file that contains several assets.
    /// 'heavy' assets can be read on any thread, and are released when unused.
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

    /// <summary>Adds an asset created by code on first use. Call this from an [AtStart] method. Takes precedence over a file of the same type and path.</summary>
    public static void Add<T>(string path, Func<T> make) where T : class => Generated.Add((typeof(T), path), make);

    /// <summary>Sets an object's values the way a content file would. Errors are logged, and begin with 'where'.</summary>
    public static void Fill(object thing, JObject values, string where) => new ValueReader(where).Fill(thing, values);

    /// <summary>Makes sure data assets are read again after a reset of the game.</summary>
    public static void ForgetData()
    {
        foreach ((Type kind, ConcurrentDictionary<string, object> cache) in Caches)
            if (kind.IsInterface || kind.IsAssignableTo(typeof(DataAsset)))
                cache.Clear();
        foreach (Template template in Templates.All.Values)
            template.ForgetSample();
    }

    /// <summary>Reads and builds all packaged content, and returns the errors: anything broken, misspelt, missing or empty.</summary>
    public static List<string> Check() => ContentValidator.Run();

    /// <summary>Writes an index of a content folder and its preprocessed drawings next to the packaged folder, so the game starts faster. Called by the build.</summary>
    public static void WriteIndex(string folder)
    {
        Loop.Begin();
        VectorSheet.Prebuild(AssetIndex.Write(folder, Root, Readers).Where(file => file.Extension == ".svg"), Root);
    }

    internal static AssetIndex Index => _index.Value;
    internal static IEnumerable<(Type Kind, string Path)> AllGenerated => Generated.Keys;

    /// <summary>Returns false if there is no such asset. If there is one but it can't be read, logs an error and sets 'asset' to null.</summary>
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

    /// <summary>Returns whether a string in a content file refers to an asset where a value of this type is expected.</summary>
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

    /// <summary>The loaded assets of a type, by path. Faster than looking up the type first.</summary>
    static class Cache<T> { public static readonly ConcurrentDictionary<string, object> Loaded = CacheOf(typeof(T)); }

    /// <summary>Compares the path first, because looking up a file's type takes longer, and the game asks for forty folders during startup.</summary>
    static IEnumerable<string> PathsOf(Type type, string start)
    {
        return type == typeof(Template) ? Templates.All.Keys.Where(IsThere)
            : Generated.Keys.Where(generated => generated.Kind == type && IsThere(generated.Path)).Select(generated => generated.Path)
                .Union(Index.All.Where(source => IsThere(source.Path) && type.IsAssignableFrom(source.AssetType)).Select(source => source.Path));

        bool IsThere(string path) => path.StartsWith(start, StringComparison.Ordinal);
    }

    internal static void RefreshIndex() => _index = new(() => AssetIndex.Of(Root, Extra, Readers));
}

using System.Collections.Concurrent;
using Newtonsoft.Json.Linq;

namespace Engine;

/// <summary>
/// Provides content files as assets, by type and path. Paths are relative to the content folder and have no extension. Loaded assets are shared.
/// </summary>
public static partial class Assets
{
    static readonly List<AssetReader> Readers = [];
    static readonly Dictionary<(Type Kind, string Path), Func<object>> GeneratedAssets = [];
    static readonly ConcurrentDictionary<Type, ConcurrentDictionary<string, object>> Caches = [];

    /// <summary>Held while an asset is read synchronously. Other threads do that, too, because loading a save needs packaged text files.</summary>
    static readonly Lock ReadLock = new();
    static Lazy<AssetIndex> _index = null!;

    static Assets()
    {
        AddReader(".json", DataAsset.Read);
        AddReader(".json", static (file, _) => new TextAsset(file.Name, file.Text));
        AddReader(".txt", static (file, _) => new TextAsset(file.Name, file.Text));
        AddReader(AssetReader.Fallback, static (file, _) => new BytesAsset(file.Bytes));
        Root = Path.Combine(AppContext.BaseDirectory, "content");
    }

    /// <summary>The content folder. Setting it reloads the index.</summary>
    public static string Root
    {
        get;
        set { (field, ExtraFolder) = (Path.TrimEndingDirectorySeparator(Path.GetFullPath(value)), null); RefreshIndex(); }
    }

    /// <summary>An external folder that is treated as part of the content folder, for levels only tests play. Reset when <see cref="Root"/> changes.</summary>
    public static string? ExtraFolder
    {
        get;
        set { field = value is null ? null : Path.GetFullPath(value); RefreshIndex(); }
    }

    /// <summary>Returns an asset. If there is none, logs an error and returns null.</summary>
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
                GetCache(source.AssetType).TryAdd(path, asset);
        }
        return Get<T>(path);
    }

    /// <summary>Returns all assets of a type in a folder and its subfolders, in ordinal order of their paths.</summary>
    public static List<T> All<T>(string folder) where T : class => [.. Paths<T>(folder).Select(Get<T>).OfType<T>()];

    /// <summary>Returns the paths of all assets of a type in a folder and its subfolders, without reading them.</summary>
    public static IEnumerable<string> Paths<T>(string folder) where T : class => GetPaths(typeof(T), folder + "/").Order(StringComparer.Ordinal);

    /// <summary>Returns whether there is such an asset, without logging an error. Can be called on any thread.</summary>
    public static bool Has<T>(string path) where T : class => typeof(T) == typeof(Template)
        ? Templates.Get(path) is not null
        : GeneratedAssets.ContainsKey((typeof(T), path)) || Index.Find(typeof(T), path) is not null;

    /// <summary>
    /// Registers a type of asset. `read` receives the file and, in a path such as "file#name", the name. `names` lists the assets in a file that contains
    /// several. Heavy assets can be read on any thread, and are released when unused.
    /// </summary>
    public static void AddReader<T>(string extension, Func<AssetFile, string, T> read, Func<AssetFile, IEnumerable<string>>? names = null, bool isHeavy = false) where T : class
    {
        AssetReader? reader = Readers.Find(r => r.Type == typeof(T) && r.Extension == extension);
        if (reader is null)
        {
            Readers.Add(reader = new(typeof(T), extension, read));
            RefreshIndex();
        }
        (reader.Read, reader.Names, reader.IsHeavy) = (read, names, isHeavy);
    }

    /// <summary>
    /// Registers an asset that code creates on first use. It takes precedence over a file of the same type and path. Call this from an [AtStart] method.
    /// </summary>
    public static void Add<T>(string path, Func<T> create) where T : class => GeneratedAssets.Add((typeof(T), path), create);

    /// <summary>Sets an object's public fields and properties, like a content file does. Errors are logged, preceded by `location`.</summary>
    public static void Fill(object target, JObject values, string location) => new ValueReader(location).Fill(target, values);

    /// <summary>Discards all data assets, so that they are read again after the game has been reset.</summary>
    public static void ClearDataCache()
    {
        foreach ((Type type, ConcurrentDictionary<string, object> cache) in Caches)
            if (type.IsInterface || type.IsAssignableTo(typeof(DataAsset)))
                cache.Clear();
        foreach (Template template in Templates.All.Values)
            template.ClearSample();
    }

    /// <summary>Reads and builds all packaged content, and returns the errors: anything broken, misspelt, missing or empty.</summary>
    public static List<string> Validate() => ContentValidator.Run();

    /// <summary>
    /// Writes a content folder's index and preprocessed drawings next to the packaged content, so that the game starts faster. The build calls this.
    /// </summary>
    public static void WriteIndex(string folder)
    {
        Loop.Begin();
        VectorSheet.Prebuild(AssetIndex.Write(folder, Root, Readers).Where(file => file.Extension == ".svg"), Root);
    }

    internal static AssetIndex Index => _index.Value;
    internal static IEnumerable<(Type Kind, string Path)> GeneratedKeys => GeneratedAssets.Keys;

    /// <summary>Loads an asset, or returns false if there is none. If the asset can't be read, logs an error and sets `asset` to null.</summary>
    internal static bool Find(Type type, string path, out object? asset)
    {
        lock (ReadLock)
        {
            if (GetCache(type).TryGetValue(path, out asset))
                return true;
            if (type == typeof(Template))
                asset = Templates.Get(path);
            else if (GeneratedAssets.TryGetValue((type, path), out Func<object>? create))
                asset = create();
            else if (Index.Find(type, path) is not { } source)
                return false;
            else if (!GetCache(source.AssetType).TryGetValue(path, out asset) && (asset = Read(source)) is null)
                return true;
            if (asset is null)
                return false;
            Store(type, path, asset);
            return true;
        }
    }

    /// <summary>Returns whether content files refer to values of this type by their asset path.</summary>
    internal static bool IsAssetType(Type type) =>
        type.IsInterface || type == typeof(Template) || type.IsAssignableTo(typeof(DataAsset)) || Readers.Exists(r => r.Type == type);

    internal static void Store(Type type, string path, object asset) => GetCache(type)[path] = asset;

    internal static void Reset()
    {
        foreach (ConcurrentDictionary<string, object> cache in Caches.Values)
            cache.Clear();
        GeneratedAssets.Clear();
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

    static ConcurrentDictionary<string, object> GetCache(Type type) => Caches.GetOrAdd(type, static _ => []);

    /// <summary>The loaded assets of one type, by path. Static fields of a generic class are faster than looking up the type in a dictionary.</summary>
    static class Cache<T> { public static readonly ConcurrentDictionary<string, object> Loaded = GetCache(typeof(T)); }

    /// <summary>
    /// Returns all paths that begin with `start`. Compares paths before types, because finding out a file's type is slow, and the game lists forty folders
    /// during startup.
    /// </summary>
    static IEnumerable<string> GetPaths(Type type, string start)
    {
        return type == typeof(Template) ? Templates.All.Keys.Where(Matches)
            : GeneratedAssets.Keys.Where(generated => generated.Kind == type && Matches(generated.Path)).Select(generated => generated.Path)
                .Union(Index.All.Where(source => Matches(source.Path) && type.IsAssignableFrom(source.AssetType)).Select(source => source.Path));

        bool Matches(string path) => path.StartsWith(start, StringComparison.Ordinal);
    }

    internal static void RefreshIndex() => _index = new(() => AssetIndex.Load(Root, ExtraFolder, Readers));
}

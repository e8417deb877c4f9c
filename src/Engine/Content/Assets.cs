namespace Engine;

/// <summary>Everything packaged, asked for by its path below the content folder, without the ending.</summary>
public static class Assets
{
    sealed record Reader(string Ending, Type Type, Func<AssetFile, string, object> Read);

    static readonly List<Reader> Readers = [];
    static readonly Dictionary<(Type, string), object?> Known = [];

    /// <summary>The content folder.</summary>
    public static string Root = Path.Combine(AppContext.BaseDirectory, "content");

    /// <summary>Brings a kind of asset: 'read' gets the file and, for "file#name", the name, else "".</summary>
    public static void AddReader<T>(string ending, Func<AssetFile, string, T> read) where T : class => Readers.Add(new(ending, typeof(T), (file, name) => read(file, name)));

    public static bool Has<T>(string path) where T : class => Find(typeof(T), path) is not null;

    /// <summary>Null and an error line if it is missing.</summary>
    public static T? Get<T>(string path) where T : class
    {
        if (Known.TryGetValue((typeof(T), path), out object? known)) return (T?)known;
        if (Find(typeof(T), path) is not { } found) { EngineLog.Error($"There is no {typeof(T).Name} '{path}'."); return null; }
        int name = path.IndexOf('#');
        T asset = (T)found.Reader.Read(found.File, name < 0 ? "" : path[(name + 1)..]);
        Known[(typeof(T), path)] = asset;
        return asset;
    }

    static (Reader Reader, AssetFile File)? Find(Type type, string path)
    {
        string file = path.Split('#')[0];
        foreach (Reader reader in Readers)
            if (reader.Type == type && File.Exists(Path.Combine(Root, file + reader.Ending))) return (reader, new(file, reader.Ending, Path.Combine(Root, file + reader.Ending)));
        return null;
    }

    [AtStart]
    static void Begin() { Readers.Clear(); Known.Clear(); }
}

namespace Engine;

/// <summary>Creates assets of one type from files with one extension.</summary>
sealed class AssetReader(Type type, string extension, Func<AssetFile, string, object> read)
{
    /// <summary>Stands for every extension that has no reader of its own.</summary>
    public const string Fallback = "*";

    public Type Type => type;
    public string Extension => extension;

    /// <summary>Creates an asset from its file and, in a path such as "file#name", its name.</summary>
    public Func<AssetFile, string, object> Read { get; set; } = read;

    /// <summary>Lists the names in a file that contains several assets.</summary>
    public Func<AssetFile, IEnumerable<string>>? Names { get; set; }

    /// <summary>Whether the assets are slow to read and take up a lot of memory, like images and sounds.</summary>
    public bool IsHeavy { get; set; }
}

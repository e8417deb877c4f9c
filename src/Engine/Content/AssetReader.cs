namespace Engine;

/// <summary>Creates assets of one type from files with one extension.</summary>
sealed class AssetReader(Type type, string extension, Func<AssetFile, string, object> read)
{
    /// <summary>The extension that stands for all files no other reader handles.</summary>
    public const string Fallback = "*";

    public Type Type => type;
    public string Extension => extension;

    /// <summary>Receives the file and, for "file#name", the name.</summary>
    public Func<AssetFile, string, object> Read { get; set; } = read;

    /// <summary>Lists the names in a file that contains several assets.</summary>
    public Func<AssetFile, IEnumerable<string>>? Names { get; set; }

    /// <summary>Whether its assets are slow to read and take a lot of memory, like pictures and sounds.</summary>
    public bool IsHeavy { get; set; }
}

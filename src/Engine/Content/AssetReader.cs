namespace Engine;

/// <summary>How one kind of asset is made from files of one ending.</summary>
sealed class AssetReader(Type type, string extension, Func<AssetFile, string, object> read)
{
    /// <summary>The ending that stands for all that no other reader wants.</summary>
    public const string Fallback = "*";

    public Type Type => type;
    public string Extension => extension;

    /// <summary>Gets the file and, for "file#name", the name.</summary>
    public Func<AssetFile, string, object> Read { get; set; } = read;

    /// <summary>The names in a file that holds several assets.</summary>
    public Func<AssetFile, IEnumerable<string>>? Names { get; set; }

    /// <summary>Pictures and sounds: they take time to read and room to keep.</summary>
    public bool IsHeavy { get; set; }
}

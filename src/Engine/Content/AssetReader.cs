namespace Engine;

/// <summary>How one kind of asset is made from files of one ending.</summary>
sealed class AssetReader(Type type, string ending, Func<AssetFile, string, object> read)
{
    /// <summary>The ending that stands for all that no other reader wants.</summary>
    public const string AnyOther = "*";

    public Type Type => type;
    public string Ending => ending;

    /// <summary>Gets the file and, for "file#name", the name.</summary>
    public Func<AssetFile, string, object> Read { get; set; } = read;

    /// <summary>The names in a file that holds several assets.</summary>
    public Func<AssetFile, IEnumerable<string>>? Names { get; set; }

    /// <summary>Told the path of an asset that nothing held any more. Without it, assets of this kind stay.</summary>
    public Action<string>? Released { get; set; }

    /// <summary>Whether it may read beside the main thread.</summary>
    public bool AnyThread { get; set; }
}

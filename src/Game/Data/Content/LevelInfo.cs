namespace Mirevale.Data.Content;

/// <summary>A level. Its name is its id and that of its scene.</summary>
public class LevelInfo : DataAsset
{
    /// <summary>The id in saves of the game's first releases.</summary>
    public string? InternalID;

    public string Id => Name;
}

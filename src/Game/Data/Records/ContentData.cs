namespace Mirevale.Data.Records;

/// <summary>What the player made himself.</summary>
public class ContentData : SaveData
{
    /// <summary>The ids of his maps, each the name of a folder.</summary>
    public List<string> MapPaths = [];

    /// <summary>Of others, by their file ids.</summary>
    public List<Guid> MapsWon = [];

    public List<string> SkinPaths = [];
}

namespace Mirevale.LevelObjects.Items;

/// <summary>An item that a level remembers.</summary>
public class MapItemData
{
    public string? Guid;
    public bool IsCollected;
}

namespace Mirevale.LevelObjects.Items;

/// <summary>The saved state of an item that can only be collected once.</summary>
public class MapItemData
{
    public string? Guid;
    public bool IsCollected;
}

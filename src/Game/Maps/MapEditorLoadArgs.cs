namespace Mirevale.Maps;

/// <summary>The map to open in the editor.</summary>
public class MapEditorLoadArgs
{
    /// <summary>Of its folder.</summary>
    public Guid MapId;

    /// <summary>How many seconds the player has built before, his tests included.</summary>
    public float SessionTime;

    /// <summary>The player only takes the map's picture, and comes back.</summary>
    public bool IsForIcon;
}

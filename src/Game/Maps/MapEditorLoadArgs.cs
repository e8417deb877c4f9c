namespace Mirevale.Maps;

/// <summary>The map to open in the editor.</summary>
public class MapEditorLoadArgs
{
    public Guid MapId;
    public float SessionTime;   // seconds the player has already spent on the map, including playtests

    /// <summary>Whether the editor only opens to take a screenshot for the map's icon. It closes again right afterwards.</summary>
    public bool IsForIcon;
}

namespace Mirevale.Maps;

/// <summary>The map to open in the editor.</summary>
public class MapEditorLoadArgs
{
    public Guid MapId;
    public float SessionTime;   // how long the player has already been building, in seconds, including playtests

    /// <summary>Whether to return as soon as the player has taken a picture for the map's icon.</summary>
    public bool IsForIcon;
}

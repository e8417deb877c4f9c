namespace Mirevale.Maps;

/// <summary>The player-made map to play next.</summary>
public class MapLoadArgs
{
    public Guid FileId;   // the ID of a map on this device
    public int OnlineId;   // the ID of a published map
    public bool IsEditorPlaytest;
    public float SessionTime;
    public bool IsImported;
    public MapDto? OnlineMapDto;
}

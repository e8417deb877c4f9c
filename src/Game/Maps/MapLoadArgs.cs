namespace Mirevale.Maps;

/// <summary>The player-made map to play next.</summary>
public class MapLoadArgs
{
    /// <summary>Of a map on this device.</summary>
    public Guid FileId;
    /// <summary>Of a published map.</summary>
    public int OnlineId;
    public bool IsEditorPlaytest;
    public float SessionTime;
    public bool IsImported;
    public MapDto? OnlineMapDto;
}

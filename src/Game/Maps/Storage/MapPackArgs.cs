namespace Mirevale.Maps.Storage;

public class MapPackArgs
{
    public bool CanEdit = true;   // whether other players can edit the map

    /// <summary>Whether the package is a file for sending to friends. If so, it gets a different ID from the published map, because they may have that one as well.</summary>
    public bool IsFileExport;
}

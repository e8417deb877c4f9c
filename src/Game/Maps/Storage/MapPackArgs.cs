namespace Mirevale.Maps.Storage;

public class MapPackArgs
{
    public bool CanEdit = true;   // whether other players can edit the map

    /// <summary>Whether the package is a file for sending to friends. Such files get a different ID from the published map, so friends can have both.</summary>
    public bool IsFileExport;
}

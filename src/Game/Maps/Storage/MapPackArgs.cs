namespace Mirevale.Maps.Storage;

public class MapPackArgs
{
    public bool CanEdit = true;   // whether people who get the package can edit the map

    /// <summary>Whether the package is for sending to friends as a file. It then gets a different ID from the published map, because they may have that one too.</summary>
    public bool IsFileExport;
}

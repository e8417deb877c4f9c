namespace Mirevale.Maps.Storage;

/// <summary>A map package the game has been asked to open.</summary>
public class MapImportRequest
{
    public byte[]? Data;   // null if the file couldn't be read
}

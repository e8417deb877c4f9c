namespace Mirevale.Maps.Storage;

/// <summary>A map's package that was handed to the game.</summary>
public class MapImportRequest
{
    /// <summary>Null if it couldn't be read.</summary>
    public byte[]? Data;
}

namespace Mirevale.Maps.Storage;

public class MapPackArgs
{
    /// <summary>Whether those who get the package may change the map.</summary>
    public bool CanEdit = true;

    /// <summary>For friends, who may have the published map as well: it isn't taken for that one.</summary>
    public bool IsFile;
}

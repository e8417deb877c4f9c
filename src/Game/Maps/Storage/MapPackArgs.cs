namespace Mirevale.Maps.Storage;

public class MapPackArgs
{
    /// <summary>Whether those who get the package may change the map.</summary>
    public bool CanEdit = true;
}

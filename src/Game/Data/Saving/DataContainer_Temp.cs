using Mirevale.Data.Records;

namespace Mirevale.Data.Saving;

/// <summary>Cached data that no player would miss.</summary>
public class DataContainer_Temp : DataContainer
{
    public MapManagerData MapManager = new();
    public AuthTempData Auth = new();
}

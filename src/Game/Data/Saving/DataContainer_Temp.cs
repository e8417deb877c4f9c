using Mirevale.Data.Records;

namespace Mirevale.Data.Saving;

/// <summary>Cached data that players wouldn't miss if it were lost.</summary>
public class DataContainer_Temp : DataContainer
{
    public MapManagerData MapManager = new();
    public AuthTempData Auth = new();
}

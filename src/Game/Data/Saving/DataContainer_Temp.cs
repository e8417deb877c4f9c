using Mirevale.Data.Records;

namespace Mirevale.Data.Saving;

/// <summary>Data no player would miss.</summary>
public class DataContainer_Temp : DataContainer
{
    public MapManagerData MapManager = new();
    public AuthTempData Auth = new();
}

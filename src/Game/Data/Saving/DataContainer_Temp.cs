using Mirevale.Data.Records;

namespace Mirevale.Data.Saving;

/// <summary>What nobody would miss.</summary>
public class DataContainer_Temp : DataContainer
{
    public MapManagerData MapManager = new();
    public AuthTempData Auth = new();
}

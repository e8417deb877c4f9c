namespace Mirevale.Data.Records;

public class MapManagerData : SaveData
{
    public List<OnlineMapEntry> OnlineMaps = [];
}

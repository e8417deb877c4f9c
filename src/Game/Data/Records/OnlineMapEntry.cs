namespace Mirevale.Data.Records;

public class OnlineMapEntry
{
    public DateTime LastFetchTime;
    public MapDto? Data;
}

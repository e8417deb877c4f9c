using Newtonsoft.Json;

namespace Mirevale.Economy.Store;

public class StoreSectionData_WatchAds : StoreSectionData
{
    public DateTime ResetTime = DateTime.UnixEpoch;

    public override StoreSectionType SectionType => StoreSectionType.WatchAds;

    [JsonIgnore]
    public bool IsReady => Clock.Utc >= ResetTime;
}

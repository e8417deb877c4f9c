using Newtonsoft.Json;

namespace Mirevale.Economy.Store.Sections;

public class StoreSectionData_WatchAds : StoreSectionData
{
    public DateTime ResetTime = DateTime.UnixEpoch;

    public override StoreSectionType SectionType => StoreSectionType.WatchAds;

    [JsonIgnore]
    public bool IsReady => Clock.UtcNow >= ResetTime;
}

using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Mirevale.Economy.Store.Sections;

public class JsonConverterStoreSectionData() : JsonConverterByKind<StoreSectionData, StoreSectionType>("SectionType", "StoreSectionData")
{
    protected override StoreSectionData? Read(StoreSectionType kind, JObject json, JsonSerializer serializer) => kind switch
    {
        StoreSectionType.WatchAds => serializer.InstantiateAndPopulateFromJson<StoreSectionData_WatchAds>(json),
        StoreSectionType.EarnCoins => serializer.InstantiateAndPopulateFromJson<StoreSectionData_EarnCoins>(json),
        _ => null,
    };
}

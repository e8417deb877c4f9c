using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Mirevale.Economy.Store.Sections;

public class JsonConverter_StoreSectionDescription() : JsonConverterByKind<StoreSectionDescription, StoreSectionType>("Type", "StoreSection")
{
    protected override StoreSectionDescription? Read(StoreSectionType kind, JObject json, JsonSerializer serializer) => kind switch
    {
        StoreSectionType.WatchAds => serializer.InstantiateAndPopulateFromJson<StoreSectionDescription_WatchAds>(json),
        StoreSectionType.EarnCoins => serializer.InstantiateAndPopulateFromJson<StoreSectionDescription_EarnCoins>(json),
        _ => null,
    };
}

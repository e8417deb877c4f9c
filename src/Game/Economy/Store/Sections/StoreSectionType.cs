using Newtonsoft.Json;

namespace Mirevale.Economy.Store.Sections;

[JsonConverter(typeof(SafeEnumConverter<StoreSectionType>), Undefined)]
public enum StoreSectionType
{
    Undefined = -1,
    None = 0,
    WatchAds = 3,
    EarnCoins = 4,
}

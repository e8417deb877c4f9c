using Newtonsoft.Json;

namespace Tolvar.Shared;

[JsonConverter(typeof(SafeEnumConverter<CurrencyType>), Undefined)]
public enum CurrencyType
{
    Undefined = -1,
    None = 0,
    Money = 1,
    Ads = 2,
    Gems = 4,
    All = 5,
    Heart = 6,
    Coins = 7,
}

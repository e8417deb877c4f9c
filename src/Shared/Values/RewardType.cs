using Newtonsoft.Json;

namespace Tolvar.Shared;

[JsonConverter(typeof(SafeEnumConverter<RewardType>), Undefined)]
public enum RewardType
{
    Undefined = -1,
    None = 0,
    Currency = 1,
    Product = 2,
    Lootbox = 3,
    Composite = 4,
    Empty = 5,
}

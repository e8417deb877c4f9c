using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tolvar.Shared;

public class JsonConverterReward() : JsonConverterByKind<Reward, RewardType>("RewardType", "Reward")
{
    protected override Reward? Read(RewardType kind, JObject json, JsonSerializer serializer) => kind switch
    {
        RewardType.Currency => serializer.InstantiateAndPopulateFromJson<RewardCurrency>(json),
        RewardType.Product => serializer.InstantiateAndPopulateFromJson<RewardProduct>(json),
        RewardType.Lootbox => serializer.InstantiateAndPopulateFromJson<RewardLootbox>(json),
        RewardType.Composite => serializer.InstantiateAndPopulateFromJson<RewardComposite>(json),
        RewardType.Empty => serializer.InstantiateAndPopulateFromJson<RewardEmpty>(json),
        _ => null,
    };
}

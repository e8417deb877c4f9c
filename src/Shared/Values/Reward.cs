using Newtonsoft.Json;

namespace Tolvar.Shared;

[JsonConverter(typeof(JsonConverterReward))]
public abstract class Reward(RewardType rewardType)
{
    public string? Guid;
    public readonly RewardType RewardType = rewardType;
    public bool IgnoreClaiming;
    public string? Payload;
}

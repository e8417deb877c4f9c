using Newtonsoft.Json;

namespace Mirevale.Services.Reviews;

/// <summary>The events after which the game may ask the player for a review.</summary>
[JsonConverter(typeof(SafeEnumConverter<ReviewTriggerType>), Undefined)]
public enum ReviewTriggerType
{
    Undefined = -1,
    None = 0,
    ClaimNoAdsProgressbar = 1,
    LootboxGoodLoot = 2,
    ClaimMissionSpecialReward = 3,
    Test = 4,
    CompleteCampaign = 5,
    LevelComplete = 6,
}

using Newtonsoft.Json;

namespace Mirevale.Gameplay;

public class GameRemoteConfig : RemoteConfigBase
{
    public bool ForceInternet = true;
    public string CurrentSeasonEvent = "none";
    public int LevelsToGetMilestoneReward = 10;
    public Reward? LevelsMilestoneReward = new RewardLootbox { LootboxId = "Epic" };

    [JsonIgnore]
    public bool isNewYearTheme => CurrentSeasonEvent == "new_year";
}

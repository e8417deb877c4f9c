using System.Runtime.Serialization;

namespace Mirevale.Progression.Goals;

public class MissionsRemoteConfig : RemoteConfigBase
{
    const int MostMissions = 100;

    /// <summary>How many the player has at a time.</summary>
    public int MissionCount = 4;

    /// <summary>At which the day of new ones begins.</summary>
    public int RegenerationHourUTC;

    /// <summary>The reminder comes between these hours of the next day.</summary>
    public int NotificationHourOfDayMin = 12;

    public int NotificationHourOfDayMax = 18;
    public string NotificationIcon = "notification_icon_2";

    /// <summary>From which they are drawn.</summary>
    public List<MissionInfo> MissionInfos = [];

    /// <summary>One of them is for who finishes all.</summary>
    public List<Reward> SpecialRewards = [new RewardLootbox { LootboxId = "Rare" }];

    /// <summary>A server may ask for what only newer games count, and for more than the memory holds.</summary>
    [OnDeserialized]
    void LeaveOutImpossible(StreamingContext context)
    {
        MissionInfos.RemoveAll(static info => info.Stat == null);
        MissionCount = Math.Clamp(MissionCount, 0, MostMissions);
    }
}

using System.Runtime.Serialization;

namespace Mirevale.Progression.Goals;

public class MissionsRemoteConfig : RemoteConfigBase
{
    const int MaxMissions = 100;

    public int MissionCount = 4;   // how many missions the player has at a time
    public int RegenerationHourUTC;   // the hour at which new missions appear
    public int NotificationHourOfDayMin = 12;   // earliest hour for the next day's reminder (UTC)
    public int NotificationHourOfDayMax = 18;   // the reminder appears before this hour (UTC)
    public string NotificationIcon = "notification_icon_2";
    public List<MissionInfo> MissionInfos = [];   // the missions to choose from
    public List<Reward> SpecialRewards = [new RewardLootbox { LootboxId = "Rare" }];   // the player receives one of these for completing all missions

    /// <summary>Removes missions this version of the game doesn't recognise, and limits the number of slots and the hour in case the server's are absurd.</summary>
    [OnDeserialized]
    void Sanitize(StreamingContext context)
    {
        MissionInfos.RemoveAll(static info => info.Stat == null);
        MissionCount = Math.Clamp(MissionCount, 0, MaxMissions);
        RegenerationHourUTC = Math.Clamp(RegenerationHourUTC, 0, 23);
    }
}

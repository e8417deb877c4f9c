using System.Runtime.Serialization;

namespace Mirevale.Progression.Goals;

public class AchievementsRemoteConfig : RemoteConfigBase
{
    public List<AchievementInfo> AchievementInfos = [];

    /// <summary>A server may ask for what only newer games count.</summary>
    [OnDeserialized]
    void LeaveOutUnknown(StreamingContext context) => AchievementInfos.RemoveAll(static info => info.Tiers.Count == 0 || info.Tiers.Exists(static tier => tier.Stat == null));
}

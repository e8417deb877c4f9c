using System.Runtime.Serialization;

namespace Mirevale.Progression.Goals;

public class AchievementsRemoteConfig : RemoteConfigBase
{
    public List<AchievementInfo> AchievementInfos = [];

    /// <summary>Removes achievements for unknown statistics, which a newer server may send.</summary>
    [OnDeserialized]
    void RemoveUnknown(StreamingContext context) => AchievementInfos.RemoveAll(static info => info.Tiers.Count == 0 || info.Tiers.Exists(static tier => tier.Stat == null));
}

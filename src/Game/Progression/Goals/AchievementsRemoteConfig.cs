namespace Mirevale.Progression.Goals;

public class AchievementsRemoteConfig : RemoteConfigBase
{
    public List<AchievementInfo> AchievementInfos = [];
}

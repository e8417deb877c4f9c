namespace Mirevale.Progression.Levels;

public class LevelsBalanceRemoteConfig : RemoteConfigBase
{
    public float GoalTimeMultiplier = 1.2f;
}

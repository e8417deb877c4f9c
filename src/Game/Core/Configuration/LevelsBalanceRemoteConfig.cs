namespace Mirevale.Core.Configuration;

public class LevelsBalanceRemoteConfig : RemoteConfigBase
{
    public float GoalTimeMultiplier = 1.2f;
}

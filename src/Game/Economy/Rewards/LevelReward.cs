namespace Mirevale.Economy.Rewards;

public class LevelReward
{
    /// <summary>For the first win, the second and so on; all further wins pay the last.</summary>
    public Currency[] RewardsByIncreasingPasses = [];
}

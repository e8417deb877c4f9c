namespace Mirevale.Economy.Rewards;

public class LevelReward
{
    /// <summary>The rewards for the first win, the second, and so on. Further wins pay the last one.</summary>
    public Currency[] RewardsByIncreasingPasses = [];
}

namespace Mirevale.Economy.Rewards;

public class LevelReward
{
    /// <summary>The rewards for the first win, the second win, and so on. Any further wins pay the last reward.</summary>
    public Currency[] RewardsByIncreasingPasses = [];
}

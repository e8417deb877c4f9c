namespace Mirevale.Economy.Rewards;

public class LevelReward
{
    /// <summary>The rewards for the first win, the second win, and so on. All further wins pay the last one.</summary>
    public Currency[] RewardsByIncreasingPasses = [];
}

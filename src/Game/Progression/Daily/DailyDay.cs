namespace Mirevale.Progression.Daily;

public class DailyDay
{
    /// <summary>An empty one on days without a present.</summary>
    public Reward Reward = new RewardEmpty();
}

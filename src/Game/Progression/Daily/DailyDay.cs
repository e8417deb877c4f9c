namespace Mirevale.Progression.Daily;

public class DailyDay
{
    public Reward Reward = new RewardEmpty();   // by default, there's no reward that day
}

namespace Mirevale.Progression.Daily;

public class DailyDay
{
    public Reward Reward = new RewardEmpty();   // empty means there's no reward that day
}

namespace Mirevale.Progression.Daily;

public class DailyDay
{
    public Reward? Reward;
}

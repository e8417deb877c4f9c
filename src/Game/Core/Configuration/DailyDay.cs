namespace Mirevale.Core.Configuration;

public class DailyDay
{
    public Reward? Reward;
}

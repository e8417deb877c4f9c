namespace Tolvar.Shared;

public class DailyCoinsConfig
{
    public DailyCoinsStep[] Steps;
}

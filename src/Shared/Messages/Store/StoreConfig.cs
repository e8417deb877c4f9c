namespace Tolvar.Shared;

public class StoreConfig
{
    public DailyCoinsConfig? DailyCoins;
}

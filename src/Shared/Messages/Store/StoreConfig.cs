namespace Tolvar.Shared;

/// <summary>The store's configuration as the backend sends it.</summary>
public class StoreConfig
{
    public DailyCoinsConfig? DailyCoins;
}

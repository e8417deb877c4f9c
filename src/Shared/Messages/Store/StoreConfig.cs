namespace Tolvar.Shared;

/// <summary>The store's configuration as sent by the server.</summary>
public class StoreConfig
{
    public DailyCoinsConfig? DailyCoins;
}

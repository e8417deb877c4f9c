namespace Mirevale.Data.Records;

/// <summary>Something for which the server was asked to take coins, and hasn't answered yet. By the same key it takes them once, however often it is asked.</summary>
public class CoinPurchase
{
    public string Key;

    /// <summary>Whose coins, and where they lie.</summary>
    public int Player;
    public string? Server;

    public SpendCurrencyRequest Call;
}

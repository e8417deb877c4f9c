namespace Mirevale.Data.Records;

/// <summary>A purchase the server hasn't confirmed yet. The key makes sure that it only takes the coins once, even if the game asks again.</summary>
public class CoinPurchase
{
    public string Key;
    public int Player;   // whose coins to spend
    public string? Server;

    public SpendCurrencyRequest Call;
}

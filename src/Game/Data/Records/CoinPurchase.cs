namespace Mirevale.Data.Records;

/// <summary>A purchase the server hasn't confirmed yet. Its key keeps retries from charging the player twice.</summary>
public class CoinPurchase
{
    public string Key;
    public int Player;   // server ID of the player who pays
    public string? Server;   // URL of the server that holds the coins
    public SpendCurrencyRequest Call;
}

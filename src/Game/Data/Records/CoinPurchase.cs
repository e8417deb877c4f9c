namespace Mirevale.Data.Records;

/// <summary>A purchase the server hasn't confirmed yet. Retries send the same key, so the server doesn't charge the player twice.</summary>
public class CoinPurchase
{
    public string Key;
    public int Player;   // server ID of the player who pays
    public string? Server;   // URL of the server that holds the coins
    public SpendCurrencyRequest Call;
}

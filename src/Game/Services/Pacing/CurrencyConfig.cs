namespace Mirevale.Services.Pacing;

public class CurrencyConfig
{
    public CurrencyType CurrencyType;
    public int NotEnoughMaxAmountForWatchAd;   // if the player is short by no more than this amount, they can watch an ad instead
}

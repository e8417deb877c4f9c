namespace Mirevale.Services.Pacing;

public class CurrencyConfig
{
    public CurrencyType CurrencyType;
    public int NotEnoughMaxAmountForWatchAd;   // how much the player can be missing and still get by watching an ad
}

namespace Mirevale.Services.Pacing;

public class CurrencyConfig
{
    public CurrencyType CurrencyType;
    public int NotEnoughMaxAmountForWatchAd;   // the largest missing amount the player can make up for by watching an ad
}

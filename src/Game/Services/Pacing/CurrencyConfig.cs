namespace Mirevale.Services.Pacing;

public class CurrencyConfig
{
    public CurrencyType CurrencyType;
    public int NotEnoughMaxAmountForWatchAd;
}

namespace Mirevale.Services.Pacing;

public class MonetizationRemoteConfig : RemoteConfigBase
{
    /// <summary>How often an opportunity to open a screen is reserved for an offer.</summary>
    public OfferShowRule OfferShowRule = new();

    public float MonetizationEventCooldown = 30;   // seconds (real time) between screens that open automatically

    /// <summary>The largest missing amount of each currency the player can make up for by watching an ad.</summary>
    public List<CurrencyConfig> CurrencyConfigs = [];
}

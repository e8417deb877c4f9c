namespace Mirevale.Services.Pacing;

public class MonetizationRemoteConfig : RemoteConfigBase
{
    /// <summary>How often an opportunity to open a screen is reserved for an offer.</summary>
    public OfferShowRule OfferShowRule = new();

    public float MonetizationEventCooldown = 30;   // seconds (real time) between screens that open automatically

    /// <summary>How much of each currency the player can be missing and still get by watching an ad.</summary>
    public List<CurrencyConfig> CurrencyConfigs = [];
}

namespace Mirevale.Services.Pacing;

public class MonetizationRemoteConfig : RemoteConfigBase
{
    /// <summary>How often an opportunity to open a screen is reserved for an offer.</summary>
    public OfferShowRule OfferShowRule = new();

    public float MonetizationEventCooldown = 30;   // seconds (real time) between screens that open automatically

    /// <summary>For each currency, how much the player can be short by and still watch an ad instead.</summary>
    public List<CurrencyConfig> CurrencyConfigs = [];
}

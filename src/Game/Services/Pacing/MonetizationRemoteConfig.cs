namespace Mirevale.Services.Pacing;

public class MonetizationRemoteConfig : RemoteConfigBase
{
    /// <summary>How often to reserve the time between two screens for an offer.</summary>
    public OfferShowRule OfferShowRule = new();

    public float MonetizationEventCooldown = 30;   // seconds (real time) between screens that open on their own

    /// <summary>How much of each currency the player can be missing and still get it for watching an ad.</summary>
    public List<CurrencyConfig> CurrencyConfigs = [];
}

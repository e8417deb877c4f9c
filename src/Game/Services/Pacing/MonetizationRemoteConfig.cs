namespace Mirevale.Services.Pacing;

public class MonetizationRemoteConfig : RemoteConfigBase
{
    /// <summary>Which moments between screens belong to offers.</summary>
    public OfferShowRule OfferShowRule = new();

    /// <summary>Between two screens that open by themselves, in real seconds.</summary>
    public float MonetizationEventCooldown = 30;

    /// <summary>How much may be missing of a currency for a present to help out.</summary>
    public List<CurrencyConfig> CurrencyConfigs = [];
}

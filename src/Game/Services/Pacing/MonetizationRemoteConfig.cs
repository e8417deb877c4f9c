namespace Mirevale.Services.Pacing;

public class MonetizationRemoteConfig : RemoteConfigBase
{
    /// <summary>Which moments between screens belong to offers.</summary>
    public OfferShowRule OfferShowRule = new();

    /// <summary>Between two screens that open by themselves, in real seconds.</summary>
    public float MonetizationEventCooldown = 30;
}

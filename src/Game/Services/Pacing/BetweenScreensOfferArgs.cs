namespace Mirevale.Services.Pacing;

public class BetweenScreensOfferArgs
{
    /// <summary>Not when the store itself has just closed.</summary>
    public bool CanShowStoreOffers = true;
}

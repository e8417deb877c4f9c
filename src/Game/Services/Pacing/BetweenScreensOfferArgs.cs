namespace Mirevale.Services.Pacing;

public class BetweenScreensOfferArgs
{
    public bool CanShowStoreOffers = true;   // offers are pointless if the player has just closed the store
}

namespace Mirevale.Services.Pacing;

public class BetweenScreensOfferArgs
{
    public bool CanShowStoreOffers = true;   // false if the player has just closed the store
}

namespace Mirevale.Services;

[NotBuilt]
public class Monetization : Component
{
    public static Monetization inst;

    public void Init() => inst = this;

    public void Tick()
    {
    }

    public void OneSecondTick()
    {
    }

    /// <summary>A screen has closed: the moment for an offer, or for none.</summary>
    public void TryShowBetweenScreensMonetizationEventOrAd(BetweenScreensOfferArgs? args = null)
    {
    }

    public static void TryBetweenScreensAd()
    {
    }
}

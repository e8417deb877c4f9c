namespace Mirevale.Services.Pacing;

public class OfferShowRule
{
    public OfferShowRuleType Type = OfferShowRuleType.Count;
    public float Timer = 180;   // seconds (real time) between offers
    public int Count = 4;   // every nth opportunity is for an offer
}

namespace Mirevale.Services.Pacing;

public enum OfferShowRuleType
{
    None = 0,
    Timer = 1,
    Count = 2,
}

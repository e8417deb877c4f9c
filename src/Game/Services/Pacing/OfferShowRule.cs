namespace Mirevale.Services.Pacing;

public class OfferShowRule
{
    public OfferShowRuleType Type = OfferShowRuleType.Count;

    /// <summary>In real seconds, from one offer to the next.</summary>
    public float Timer = 180;

    /// <summary>One moment of so many.</summary>
    public int Count = 4;
}

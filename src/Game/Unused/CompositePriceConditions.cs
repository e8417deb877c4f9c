namespace Misc.EconomyInfrastructure;

/// <summary>Several prices for one thing.</summary>
public class CompositePriceConditions
{
    public List<PriceCondition> PriceConditions = [];
}

namespace Misc.EconomyInfrastructure;

/// <summary>Several prices for one item.</summary>
public class CompositePriceConditions
{
    public List<PriceCondition> PriceConditions = [];
}

namespace Misc.EconomyInfrastructure;

/// <summary>How a price is combined with the next price.</summary>
public enum Condition
{
    None = 0,
    Or = 1,
}

namespace Misc.EconomyInfrastructure;

/// <summary>How a price stands to the next one.</summary>
public enum Condition
{
    None = 0,
    Or = 1,
}

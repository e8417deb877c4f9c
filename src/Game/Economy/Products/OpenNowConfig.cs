namespace Mirevale.Economy.Products;

/// <summary>What it costs to open a lootbox before its time.</summary>
public class OpenNowConfig
{
    public CurrencyType CurrencyType = CurrencyType.Money;

    /// <summary>The price just before it opens by itself, and that of a new one, as the curve has it.</summary>
    public int MinValue, MaxValue;

    /// <summary>Added to it: something between the two, the same each time for one box.</summary>
    public int[] RandomMinMax = [0, 0];

    /// <summary>From the share of the time that is still to wait, to 0 for the highest price and 1 for the lowest.</summary>
    public Curve Curve;
}

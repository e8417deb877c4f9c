namespace Mirevale.Economy.Products;

/// <summary>The price for opening a lootbox early. It drops while the player waits.</summary>
public class OpenNowConfig
{
    public CurrencyType CurrencyType = CurrencyType.Money;
    public int MinValue, MaxValue;   // the price at the end and at the start of the wait

    /// <summary>The range of a surcharge that is chosen at random for each lootbox.</summary>
    public int[] RandomMinMax = [0, 0];

    /// <summary>Maps the remaining fraction of the wait (0 to 1) to the price, where 0 stands for <see cref="MaxValue"/> and 1 for <see cref="MinValue"/>.</summary>
    public Curve Curve;
}

namespace Mirevale.Economy.Products;

/// <summary>The price for opening a lootbox early, which drops while the player waits.</summary>
public class OpenNowConfig
{
    public CurrencyType CurrencyType = CurrencyType.Money;
    public int MinValue, MaxValue;   // at the end and the start of the wait

    /// <summary>The range of a random surcharge, which stays the same for each lootbox.</summary>
    public int[] RandomMinMax = [0, 0];

    /// <summary>Maps the remaining fraction of the wait to the price: 0 is <see cref="MaxValue"/>, 1 is <see cref="MinValue"/>.</summary>
    public Curve Curve;
}

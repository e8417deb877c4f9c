namespace Mirevale.Economy;

public class CurrencyInfo : DataAsset
{
    public CurrencyType Type;

    /// <summary>What a new player owns.</summary>
    public int DefaultAmount;
}

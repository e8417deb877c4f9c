namespace Mirevale.Economy.Prices;

public class ProductPricesRemoteConfig : RemoteConfigBase
{
    /// <summary>By the id of the product.</summary>
    public Dictionary<string, Price> Prices = [];

    public bool GetPriceBy(string productId, out Price price)
    {
        bool isKnown = Prices.TryGetValue(productId, out Price? known);
        price = known is { Currencies.Count: > 0 } ? known : Price.None;
        return isKnown;
    }
}

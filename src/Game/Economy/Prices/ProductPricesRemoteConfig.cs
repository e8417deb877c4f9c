namespace Mirevale.Economy.Prices;

public class ProductPricesRemoteConfig : RemoteConfigBase
{
    public Dictionary<string, Price> Prices = [];   // by product ID

    public bool GetPriceBy(string productId, out Price price)
    {
        bool isKnown = Prices.TryGetValue(productId, out Price? known);
        price = known is { Currencies.Count: > 0 } ? known : Price.None;
        return isKnown;
    }
}

namespace Mirevale.Economy.Prices;

public class ProductPricesRemoteConfig : RemoteConfigBase
{
    public Dictionary<string, Price> Prices = [];   // by product ID

    public bool GetPriceBy(string productId, out Price price)
    {
        bool isListed = Prices.TryGetValue(productId, out Price? listedPrice);
        price = listedPrice is { Currencies.Count: > 0 } ? listedPrice : Price.None;
        return isListed;
    }
}

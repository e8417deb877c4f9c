using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Services.Analytics;

namespace Mirevale.Economy;

public partial class EconomyManager
{
    static readonly ProductType[] ShopTypes = [ProductType.Weapon, ProductType.Gadget, ProductType.Skin, ProductType.Stunt, ProductType.Vehicle];

    /// <summary>What the player owns and hasn't looked at yet.</summary>
    public int NewProductsCountInShop => NewProductsCount(ShopTypes);

    public int NewProductsCount(IReadOnlyCollection<ProductType> types) =>
        Products(types).Count(static product => product.DisplayInShop && DataOf(product).IsNew);

    public bool CanBuyProduct(ProductInfo info) => IsLeftToBuy(info) && CanBuy(info.Price);

    /// <param name="limitToBalance">Only those whose cheapest currency the player has enough of; else also those that he still has to earn money for.</param>
    public int CountProductsThatCanBuy(IReadOnlyCollection<ProductType> types, bool limitToBalance) =>
        Products(types).Count(product => limitToBalance ? CanBuyProduct(product) && CanBuyForCurrency(product.Price.GetMinCurrency()) : IsLeftToBuy(product));

    public int CountProductsThatCanBuy(ProductType type) => CountProductsThatCanBuy([type], limitToBalance: true);

    public int CountProductsThatCanBuyInShop(bool limitToBalance) => CountProductsThatCanBuy(ShopTypes, limitToBalance);

    /// <summary>To be asked once after each payment: a price in ads takes several.</summary>
    public static bool IsPaidFor(ProductData product, Currency price)
    {
        if (price.Type != CurrencyType.Ads)
            return true;
        Game.Analytics.LogEventFromParameters("Product_WatchAd", new StatisticsParam("ProductName_Parameter", product.ProductId));
        return ++product.AdsWatched >= price.Amount;
    }

    /// <summary>Once for each payment.</summary>
    public void UnlockPaid(ProductData product, Currency price)
    {
        if (IsPaidFor(product, price))
            UnlockProduct(product);
    }

    public static bool IsLocked(ProductInfo product) => DataOf(product).State == ShopProductState.Locked;

    /// <summary>However little the player has.</summary>
    public bool IsLeftToBuy(ProductInfo info) =>
        info.CanBuyInShop && info.DisplayInShop && IsLocked(info) && Offered(info.Price).Any(static price => price.Type != CurrencyType.Ads);

    static IEnumerable<ProductInfo> Products(IReadOnlyCollection<ProductType> types) =>
        Game.contentManager.AllProductsInfo.Where(product => types.Contains(product.ProductType));

    static ProductData DataOf(ProductInfo product) => Game.DataController.GetProductData(product.ProductId)!;
}

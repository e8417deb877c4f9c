using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Services.Analytics;

namespace Mirevale.Economy;

public partial class EconomyManager
{
    static readonly ProductType[] ShopTypes = [ProductType.Weapon, ProductType.Gadget, ProductType.Skin, ProductType.Stunt, ProductType.Vehicle];

    /// <summary>The number of unlocked products the player hasn't seen in the shop yet.</summary>
    public int NewProductsCountInShop => NewProductsCount(ShopTypes);

    public int NewProductsCount(IReadOnlyCollection<ProductType> types) =>
        GetProducts(types).Count(static product => product.DisplayInShop && GetData(product).IsNew);

    public bool CanBuyProduct(ProductInfo info) => CanStillBuy(info) && CanBuy(info.Price);

    /// <param name="limitToBalance">Whether to count only products the player can already afford in their cheapest currency.</param>
    public int CountProductsThatCanBuy(IReadOnlyCollection<ProductType> types, bool limitToBalance) =>
        GetProducts(types).Count(product => limitToBalance ? CanBuyProduct(product) && CanBuyForCurrency(product.Price.GetMinCurrency()) : CanStillBuy(product));

    public int CountProductsThatCanBuy(ProductType type) => CountProductsThatCanBuy([type], limitToBalance: true);

    public int CountProductsThatCanBuyInShop(bool limitToBalance) => CountProductsThatCanBuy(ShopTypes, limitToBalance);

    /// <summary>Records a payment and returns whether the product is now fully paid for. Prices in ads take one payment per ad.</summary>
    public static bool RecordPayment(ProductData product, Currency price)
    {
        if (price.Type != CurrencyType.Ads)
            return true;
        Game.Analytics.LogEventFromParameters("Product_WatchAd", new StatisticsParam("ProductName_Parameter", product.ProductId));
        return ++product.AdsWatched >= price.Amount;
    }

    /// <summary>Records a payment and unlocks the product if it's now fully paid for.</summary>
    public void UnlockIfPaid(ProductData product, Currency price)
    {
        if (RecordPayment(product, price))
            UnlockProduct(product);
    }

    public static bool IsLocked(ProductInfo product) => GetData(product).State == ShopProductState.Locked;

    /// <summary>Returns whether the player could still buy this product, even if they can't afford it yet. Ignores prices in ads.</summary>
    public bool CanStillBuy(ProductInfo info) =>
        info.CanBuyInShop && info.DisplayInShop && IsLocked(info) && GetPaymentOptions(info.Price).Any(static price => price.Type != CurrencyType.Ads);

    static IEnumerable<ProductInfo> GetProducts(IReadOnlyCollection<ProductType> types) =>
        Game.contentManager.AllProductsInfo.Where(product => types.Contains(product.ProductType));

    static ProductData GetData(ProductInfo product) => Game.DataController.GetProductData(product.ProductId)!;
}

using Mirevale.Economy.Products;
using Mirevale.Economy.Store;

namespace Mirevale.Economy;

public partial class EconomyManager
{
    static readonly ProductType[] ShopTypes = [ProductType.Weapon, ProductType.Gadget, ProductType.Skin, ProductType.Stunt, ProductType.Vehicle];

    /// <summary>What the player owns and hasn't looked at yet.</summary>
    public int NewProductsCountInShop => NewProductsCount(ShopTypes);

    public int NewProductsCount(IReadOnlyCollection<ProductType> types) =>
        Products(types).Count(static product => product.DisplayInShop && DataOf(product).IsNew);

    public bool CanBuyProduct(ProductInfo info) =>
        info.CanBuyInShop && info.DisplayInShop && DataOf(info).State == ShopProductState.Locked && CanBuy(info.Price);

    /// <param name="limitToBalance">Only those whose cheapest currency the player has enough of.</param>
    public int CountProductsThatCanBuy(IReadOnlyCollection<ProductType> types, bool limitToBalance) =>
        Products(types).Count(product => CanBuyProduct(product) && (!limitToBalance || CanBuyForCurrency(product.Price.GetMinCurrency())));

    public int CountProductsThatCanBuy(ProductType type) => CountProductsThatCanBuy([type], limitToBalance: true);

    public int CountProductsThatCanBuyInShop(bool limitToBalance) => CountProductsThatCanBuy(ShopTypes, limitToBalance);

    static IEnumerable<ProductInfo> Products(IReadOnlyCollection<ProductType> types) =>
        Game.contentManager.AllProductsInfo.Where(product => types.Contains(product.ProductType));

    static ProductData DataOf(ProductInfo product) => Game.DataController.GetProductData(product.ProductId)!;
}

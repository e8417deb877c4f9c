using Mirevale.Data;
using Mirevale.Economy.Prices;

namespace Mirevale.Economy.Products;

/// <summary>Checks that players can get everything in the shop and that every price belongs to a product.</summary>
static class ProductValidator
{
    public static IEnumerable<string> Validate() =>
        ValidateProducts(Assets.All<ProductInfo>("Content"), new RemoteConfigFromResources("RemoteConfigs", JsonUtils.Serializer).Get<ProductPricesRemoteConfig>());

    public static IEnumerable<string> ValidateProducts(IReadOnlyCollection<ProductInfo> products, ProductPricesRemoteConfig prices) =>
        products.Where(product => product.DisplayInShop && !product.IsUnlockedByDefault && !IsObtainable(product, prices))
            .Select(static product => $"The shop shows '{product.ProductId}', but players can't get it. If it is for sale, it needs a price, otherwise a requirement or the text '{product.UnlockMessageLKey}'.")
            .Concat(prices.Prices.Keys.Except(products.Select(static product => product.ProductId)).Select(static id => $"There is a price for the unknown product '{id}'."));

    static bool IsObtainable(ProductInfo product, ProductPricesRemoteConfig prices) =>
        product.CanBuyInShop ? prices.GetPriceBy(product.ProductId, out _) : product.UnlockRequirement != null || LocalizationValidator.HasKey(product.UnlockMessageLKey);
}

using Mirevale.Economy.Products;
using Mirevale.Economy.Store;

namespace Mirevale.Progression.Lootboxes;

/// <summary>Chooses the contents of lootboxes.</summary>
static class LootboxContents
{
    /// <summary>Returns the items on the roulette. The player gets the first one; the others are just for show.</summary>
    public static List<RouletteItem> DrawItems(RouletteConfig config)
    {
        List<ProductInfo> products = GetCandidates(config.ProductTypes);
        return [.. Enumerable.Range(0, config.ItemCount).Select(_ => DrawItem(config, products))];
    }

    /// <summary>Returns the chance of winning a product, or 0 if the player already owns them all.</summary>
    public static float GetProductChance(RouletteConfig config) => GetCandidates(config.ProductTypes).Count > 0 ? config.ProductChance : 0;

    public static Reward CreateReward(RouletteItem item) => item switch
    {
        RouletteItemCurrency currency => new RewardCurrency(currency.Currency) { Tier = currency.Tier },
        RouletteItemProduct product => new RewardProduct { ProductId = product.ProductInfo.ProductId },
        _ => new RewardEmpty(),
    };

    /// <summary>Returns the products the player can still win. Excludes variants of products they don't own.</summary>
    static List<ProductInfo> GetCandidates(List<ProductType> types) => Game.contentManager.AllProductsInfo.FindAll(product =>
        product is { CanDropInLootbox: true, IsUnlockedByDefault: false }
        && types.Contains(product.ProductType) && !IsOwned(product) && (product is not ProductVariant variant || IsOwned(variant.BaseProduct)));

    static bool IsOwned(ProductInfo product) => Game.DataController.GetProductData(product.ProductId) is { State: ShopProductState.Unlocked };

    static RouletteItem DrawItem(RouletteConfig config, List<ProductInfo> products)
    {
        if (products.Count > 0 && MRandom.Chance(config.ProductChance))
            return new RouletteItemProduct { ProductInfo = MRandom.RandomWeight(products)! };
        RouletteConfig.CurrencyDropConfig drop = MRandom.RandomWeight(config.Currencies)!;
        RouletteConfig.CurrencyTier tier = MRandom.RandomWeight(drop.Tiers)!;
        int amount = MRandom.Range(tier.ValueMinMax[0], tier.ValueMinMax[1]);
        return new RouletteItemCurrency { Tier = tier.Tier, Currency = new(drop.Type, MUtils.RoundToPrecision(amount, tier.Rounding, MUtils.RoundingDirection.Up)) };
    }
}

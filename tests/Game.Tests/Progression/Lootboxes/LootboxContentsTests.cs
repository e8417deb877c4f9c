using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Menus.Lootboxes;
using Mirevale.Progression.Lootboxes;
using Mirevale.Tests.Ui.Screens;

namespace Mirevale.Tests.Progression.Lootboxes;

public class LootboxContentsTests
{
    const int LootboxCount = 10_000, MoneyPerGem = 50;

    /// <summary>For players who don't own anything yet.</summary>
    [Theory]
    [InlineData("Common", 0.2, 190)]
    [InlineData("Rare", 0.2, 390)]
    [InlineData("Epic", 0.4, 850)]
    [InlineData("Welcome", 1, 1600)]
    public void Contents_have_the_expected_average_value(string id, double productChance, double averageValue)
    {
        using Play play = Menu.Open();
        List<RouletteItem> items = DrawMany(id);
        Assert.InRange(items.Count(static item => item is RouletteItemProduct) / (double)LootboxCount, productChance - 0.01, productChance + 0.01);
        Assert.InRange(items.Average(GetValue), 0.9 * averageValue, 1.1 * averageValue);
        Assert.DoesNotContain(items, static item => item is RouletteItemProduct { ProductInfo: ProductVariant { BaseProduct.IsUnlockedByDefault: false } });
    }

    [Fact]
    public void Common_lootboxes_contain_at_least_the_money_they_cost()
    {
        using Play play = Menu.Open();
        int price = LootboxManager.inst.GetInfo("Common").OpenNowConfig.MaxValue;
        Assert.All(DrawMany("Common").Where(static item => item is RouletteItemCurrency), item => Assert.InRange(GetValue(item), price, 10 * price));
    }

    [Fact]
    public void Players_who_own_everything_only_get_money_and_gems()
    {
        using Play play = Menu.Open();
        foreach (ProductInfo product in Game.contentManager.AllProductsInfo)
            EconomyManager.Inst.UnlockProduct(Game.DataController.GetProductData(product.ProductId)!);
        Assert.Equal([CurrencyType.Money, CurrencyType.Gems], DrawMany("Epic").Select(static item => ((RouletteItemCurrency)item).Currency.Type).Distinct().Order());
        LootboxManager.inst.GiveAndOpenLootbox("Epic");
        play.Until(static () => LootboxCommands.Screen != null);
        Assert.Equal("", LootboxCommands.Screen!.OddsText.Text);
    }

    static List<RouletteItem> DrawMany(string id)
    {
        RouletteConfig config = LootboxManager.inst.GetInfo(id).RouletteConfig;
        config.ItemCount = LootboxCount;
        return LootboxContents.DrawItems(config);
    }

    static double GetValue(RouletteItem item)
    {
        if (item is RouletteItemProduct { ProductInfo.Price: var price })
            return price.GetCurrencyBy(CurrencyType.Money)?.Amount ?? MoneyPerGem * price.GetCurrencyBy(CurrencyType.Gems)!.Amount;
        Currency currency = ((RouletteItemCurrency)item).Currency;
        return currency.Type == CurrencyType.Gems ? MoneyPerGem * currency.Amount : currency.Amount;
    }
}

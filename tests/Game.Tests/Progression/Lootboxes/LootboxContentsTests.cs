using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Menus.Lootboxes;
using Mirevale.Progression.Lootboxes;
using Mirevale.Tests.Ui.Screens;

namespace Mirevale.Tests.Progression.Lootboxes;

public class LootboxContentsTests
{
    const int Boxes = 10_000, MoneyForGem = 50;

    /// <summary>For a player who owns nothing yet.</summary>
    [Theory]
    [InlineData("Common", 0.2, 190)]
    [InlineData("Rare", 0.2, 390)]
    [InlineData("Epic", 0.4, 850)]
    [InlineData("Welcome", 1, 1600)]
    public void They_hold_as_much_as_they_promise(string id, double things, double worth)
    {
        using Play play = Menu.Open();
        List<RouletteItem> items = DrawMany(id);
        Assert.InRange(items.Count(static item => item is RouletteItemProduct) / (double)Boxes, things - 0.01, things + 0.01);
        Assert.InRange(items.Average(Worth), 0.9 * worth, 1.1 * worth);
        Assert.DoesNotContain(items, static item => item is RouletteItemProduct { ProductInfo: ProductVariant { BaseProduct.IsUnlockedByDefault: false } });
    }

    [Fact]
    public void Whoever_pays_for_a_common_one_gets_no_less_money_than_he_gave()
    {
        using Play play = Menu.Open();
        int price = LootboxManager.inst.GetInfo("Common").OpenNowConfig.MaxValue;
        Assert.All(DrawMany("Common").Where(static item => item is RouletteItemCurrency), item => Assert.InRange(Worth(item), price, 10 * price));
    }

    [Fact]
    public void Who_owns_everything_gets_money_and_gems_and_is_promised_nothing_else()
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
        config.ItemCount = Boxes;
        return LootboxContents.Draw(config);
    }

    static double Worth(RouletteItem item)
    {
        if (item is RouletteItemProduct { ProductInfo.Price: var price })
            return price.GetCurrencyBy(CurrencyType.Money)?.Amount ?? MoneyForGem * price.GetCurrencyBy(CurrencyType.Gems)!.Amount;
        Currency currency = ((RouletteItemCurrency)item).Currency;
        return currency.Type == CurrencyType.Gems ? MoneyForGem * currency.Amount : currency.Amount;
    }
}

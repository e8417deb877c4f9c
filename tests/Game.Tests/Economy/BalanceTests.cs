using Korvo.Stats;
using Mirevale.Economy;
using Mirevale.Economy.Currencies;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Progression.Statistics;
using Mirevale.Tests.Services.Ads;
using Mirevale.Tests.Ui.Screens;
using Newtonsoft.Json.Linq;

namespace Mirevale.Tests.Economy;

public class BalanceTests
{
    [Fact]
    public void Balance_changes_raise_events_and_update_statistics()
    {
        using Play play = Menu.Open();
        EconomyManager economy = EconomyManager.Inst;
        List<string> changes = [];
        economy.OnCurrencyChanged.Add((prev, next, _) => changes.Add($"{next.Type} {prev.Amount}>{next.Amount}"));
        economy.Add(new(CurrencyType.Money, 120));
        economy.Withdraw(new(CurrencyType.Money, 150));
        economy.Set(new(CurrencyType.Money, -30));
        economy.Add(new(CurrencyType.Gems, 5));
        economy.Subscribe((_, _, _) => { }, CurrencyType.Money);
        Assert.Equal(["Money 0>120", "Money 120>-30", "Gems 0>5", "Money -30>-30"], changes);
        Assert.Equal((120, 150), (StatManager.Instance.GetBasic(EStat.MoneyEarn).Value, StatManager.Instance.GetBasic(EStat.MoneySpend).Value));
    }

    [Fact]
    public void Simultaneous_purchases_cannot_spend_the_same_money()
    {
        using Play play = Menu.Open();
        EconomyManager.Inst.Set(new(CurrencyType.Money, 1000));
        Task<BuyResponse>[] purchases = [.. new[] { "First?", "Second?" }.Select(question => EconomyManager.Inst.TryBuy(new(CurrencyType.Money, 600), new() { ConfirmDialogText = question }))];
        foreach (string answer in new[] { "Yes", "Yes", "OK" })
            play.Tap(answer, within: 1);
        Assert.Equal([BuyResult.Failed, BuyResult.Success], purchases.Select(purchase => purchase.Result.Result));
        Assert.Equal(400, EconomyManager.Inst.Get(CurrencyType.Money).Amount);
    }

    [Fact]
    public void Buying_succeeds_once_the_full_price_is_paid()
    {
        using Play play = Menu.Open();
        TestAds.Install();
        EconomyManager.Inst.Set(new(CurrencyType.Money, 1000));
        List<BuyResult> results = [];
        void Buy(string product, Currency price) =>
            EconomyManager.Inst.Buy(new(Game.contentManager.GetProductInfo(product)!, price), results.Add).Forget();
        for (int ad = 0; ad < 3; ad++)
            Buy("weapon.Taser_0", new(CurrencyType.Ads, 3));
        foreach (int price in new[] { 1001, 600, 400 })
            Buy("weapon.Snowball_0", new(CurrencyType.Money, price));
        play.Wait(0.5);
        Assert.Equal([BuyResult.Failed, BuyResult.Success, BuyResult.Success, BuyResult.Failed, BuyResult.Failed, BuyResult.Success], results);
        Assert.Equal(400, EconomyManager.Inst.Get(CurrencyType.Money).Amount);
    }

    [Fact]
    public void Rewards_with_a_GUID_are_granted_only_once()
    {
        using Play play = Menu.Open();
        EconomyManager economy = EconomyManager.Inst;
        CurrencyChangedArgs? lastArgs = null;
        economy.OnCurrencyChanged.Add((_, _, args) => lastArgs = args);
        var first = new RewardCurrency(new(CurrencyType.Money, 10)) { Guid = "first" };
        Assert.True(economy.ClaimReward(first));
        Assert.False(lastArgs!.SpawnParticles);
        Assert.False(economy.ClaimReward(first));
        Assert.False(economy.ClaimReward(new RewardCurrency(new(CurrencyType.Money, 1000)) { Guid = "refused", IgnoreClaiming = true }));

        var all = new RewardComposite { Guid = "all", Rewards = [first, new RewardCurrency(new(CurrencyType.Money, 5)), new RewardLootbox { LootboxId = "Rare" }] };
        Assert.True(economy.ClaimReward(all, new() { ScreenPosition = new(100, 200) }));
        Assert.Equal((true, new(100, 200)), (lastArgs.SpawnParticles, lastArgs.ParticlesSpawnPosition));
        Assert.Equal(15, economy.Get(CurrencyType.Money).Amount);
        Assert.Equal(["first", "all"], Game.Data.Inventory.ClaimedRewardIds);

        Assert.True(economy.ClaimReward(new RewardProduct { ProductId = "weapon.None" }));
        Assert.False(Game.DataController.GetProductData("weapon.None")!.IsNew);
        play.AllowError("weapon.Spoon");
        Assert.True(economy.ClaimReward(new RewardProduct { ProductId = "weapon.Spoon" }));
    }

    [Fact]
    public void Shop_counts_affordable_products()
    {
        using Play play = Menu.Open();
        EconomyManager economy = EconomyManager.Inst;
        int initialCount = economy.CountProductsThatCanBuyInShop(limitToBalance: false);
        string[] prices = ["""{ "Type": "Money", "Amount": 100 }""", """{ "Type": "Ads", "Amount": 3 }""", """{ "Type": "Money", "Amount": 500 }, { "Type": "Gems", "Amount": 2 }"""];
        for (int i = 0; i < prices.Length; i++)
        {
            Game.contentManager.AllProductsInfo.Add(new StuntInfoSO { Name = $"Stunt{i}", ProductType = ProductType.Stunt });
            Game.RemoteConfigs.Merge("ProductPrices", new() { ["Prices"] = new JObject { [$"Stunt{i}"] = JObject.Parse($$"""{ "Currencies": [{{prices[i]}}] }""") } });
        }
        economy.Set(new(CurrencyType.Money, 100));
        economy.Set(new(CurrencyType.Gems, 2));
        Assert.Equal(2, economy.CountProductsThatCanBuyInShop(limitToBalance: false) - initialCount);
        Assert.Equal(1, economy.CountProductsThatCanBuy(ProductType.Stunt));

        economy.UnlockProduct(Game.DataController.GetProductData("Stunt0")!);
        Assert.Equal((1, 1), (economy.CountProductsThatCanBuyInShop(limitToBalance: false) - initialCount, economy.NewProductsCountInShop));
    }
}

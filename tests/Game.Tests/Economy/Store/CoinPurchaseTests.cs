using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Data.Records;
using Mirevale.Economy;
using Mirevale.Economy.Prices;
using Mirevale.Economy.Store;
using Mirevale.Menus.Shop;
using Mirevale.Online;
using Mirevale.Progression.Lootboxes;
using Mirevale.Tests.Online;

namespace Mirevale.Tests.Economy.Store;

/// <summary>A new account has 10 coins.</summary>
public class CoinPurchaseTests
{
    const string Tracksuit = "skin.Gopnik";

    static int Coins => EconomyManager.Inst.Get(CurrencyType.Coins).Amount;
    static List<CoinPurchase> Unanswered => Game.Data.Inventory.CoinPurchases;

    [Theory]
    [InlineData(Fault.None)]
    [InlineData(Fault.NeverArrives)]
    [InlineData(Fault.AnswerIsLost)]
    public void Whatever_happens_coins_are_taken_once_and_what_they_buy_is_there(Fault fault)
    {
        using var folder = new PlayerFolder();
        using var server = new TestServer(isPrivate: true);
        server.Cut(ApiPaths.StoreSpend, fault);
        using (Play play = Start())
        {
            play.AllowError(ApiPaths.StoreSpend);
            Game.Data.Inventory.Lootboxes.Add(new() { LootboxId = "Epic", SlotId = 0, UnlockTime = Clock.UtcNow.AddHours(3) });
            Assert.Equal(fault == Fault.None ? BuyResult.Success : BuyResult.Failed, Buy(play, 4, TryBuyArgs.ServerSidePurchase.Product, Tracksuit));
            Assert.Equal(fault == Fault.None ? BuyResult.Success : BuyResult.Failed, Buy(play, 3, TryBuyArgs.ServerSidePurchase.LootboxOpen, "Epic"));
            Assert.Equal(fault == Fault.None ? 0 : 2, Unanswered.Count);
            if (fault == Fault.None)
            {
                Assert.Equal((3, BuyResult.Failed), (Coins, Buy(play, 4, TryBuyArgs.ServerSidePurchase.Product, "skin.Thief")));
                return;
            }
        }
        server.Cut(ApiPaths.StoreSpend, Fault.None);
        using Play next = Start();
        next.Until(() => Unanswered.Count == 0);
        next.Wait(0.3);
        Assert.Equal((3, ShopProductState.Unlocked), (Coins, Game.DataController.GetProductData(Tracksuit)!.State));
        Assert.True(LootboxManager.inst.CanClaim(LootboxManager.inst.Get(0)!));
        Assert.Equal([-4, -3], Moves(server));
    }

    /// <summary>The line breaks in the moment of the answer, and soon it is back.</summary>
    [Fact]
    public void What_coins_are_gone_for_takes_no_other_payment_and_comes_by_itself()
    {
        using var folder = new PlayerFolder();
        using var server = new TestServer(isPrivate: true);
        using Play play = Start();
        play.AllowError(ApiPaths.StoreSpend);
        Game.Config<ProductPricesRemoteConfig>().Prices[Tracksuit] = new() { Currencies = [new(CurrencyType.Gems, 5), new(CurrencyType.Coins, 4)] };
        EconomyManager.Inst.Set(new(CurrencyType.Gems, 5));
        server.Cut(ApiPaths.StoreSpend, Fault.AnswerIsLost);
        Buy(play, 4, TryBuyArgs.ServerSidePurchase.Product, Tracksuit);
        play.Tap("Shop", within: 1);
        play.Wait(0.5);
        var shop = Scenes.First<ShopScreen>()!;
        shop.Choose(Tracksuit);
        play.Wait(0.2);
        shop.Counter.BuyButtons.Find(static button => button.Price?.Type == CurrencyType.Gems)!.Click();
        play.Wait(0.5);
        Assert.Null(Scenes.First<MessageScreen>());   // he has agreed to it, and a "No" would change nothing

        server.Cut(ApiPaths.StoreSpend, Fault.None);
        play.Hold(Key.Escape, 0.05);
        play.Until(static () => Game.DataController.GetProductData(Tracksuit)!.State == ShopProductState.Unlocked, within: 25);
        Assert.Equal((6, 5), (Coins, EconomyManager.Inst.Get(CurrencyType.Gems).Amount));
    }

    /// <summary>His purse shows by now that they are gone.</summary>
    [Fact]
    public void What_his_last_coins_are_gone_for_takes_no_others()
    {
        using var folder = new PlayerFolder();
        using var server = new TestServer(isPrivate: true);
        using Play play = Start();
        play.AllowError(ApiPaths.StoreSpend);
        server.Cut(ApiPaths.StoreSpend, Fault.AnswerIsLost);
        Buy(play, 10, TryBuyArgs.ServerSidePurchase.Product, Tracksuit);
        server.Cut(ApiPaths.StoreSpend, Fault.None);
        Task sync = Network.ApiClient!.SyncCoinsAndProgress(drawCoins: false, isUserInitiated: false);
        play.Until(() => sync.IsCompleted);
        Assert.Equal(0, Coins);
        Assert.Equal(BuyResult.Success, Buy(play, 10, TryBuyArgs.ServerSidePurchase.Product, Tracksuit));
    }

    static Play Start()
    {
        Play play = Play.Start(new StartOptions { Data = Files.Data, DeveloperMode = true });
        play.Until(() => Game.gameMode is { IsRunning: true } && Network.ApiClient!.IsFullAccount);
        return play;
    }

    static BuyResult Buy(Play play, int price, string type, string what)
    {
        Task<BuyResponse> purchase = EconomyManager.Inst.TryBuy(new(CurrencyType.Coins, price), new() { ServerSide = new() { SpendType = type, SpendId = what } });
        play.Until(() => purchase.IsCompleted, within: 20);
        return purchase.Result.Result;
    }

    static IEnumerable<long> Moves(TestServer server)
    {
        using IServiceScope scope = server.Services.CreateScope();
        return scope.ServiceProvider.GetRequiredService<SqliteConnection>().Query<long>("SELECT amount FROM coin_moves WHERE amount < 0 ORDER BY id").ToList();
    }
}

using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Mirevale.Data.Records;
using Mirevale.Economy;
using Mirevale.Economy.Prices;
using Mirevale.Economy.Store;
using Mirevale.Menus.Shop;
using Mirevale.Online;
using Mirevale.Progression.Lootboxes;
using Mirevale.Server.Core;
using Mirevale.Server.Start;
using Mirevale.Tests.Online;

namespace Mirevale.Tests.Economy.Store;

/// <summary>Tests purchases with coins, of which new accounts have 10.</summary>
public class CoinPurchaseTests
{
    const string Tracksuit = "skin.Gopnik";

    static int Coins => EconomyManager.Inst.Get(CurrencyType.Coins).Amount;
    static List<CoinPurchase> PendingPurchases => Game.Data.Inventory.CoinPurchases;

    [Theory]
    [InlineData(NetworkFault.None)]
    [InlineData(NetworkFault.RequestLost)]
    [InlineData(NetworkFault.ResponseLost)]
    public void Purchases_are_paid_and_delivered_once_despite_network_faults(NetworkFault fault)
    {
        using var folder = new TemporaryDataFolder();
        using var server = new TestServer(isPrivate: true);
        server.SetFault(ApiPaths.StoreSpend, fault);
        using (Play play = Start())
        {
            play.AllowError(ApiPaths.StoreSpend);
            Game.Data.Inventory.Lootboxes.Add(new() { LootboxId = "Epic", SlotId = 0, UnlockTime = Clock.UtcNow.AddHours(3) });
            Assert.Equal(fault == NetworkFault.None ? BuyResult.Success : BuyResult.Failed, Buy(play, 4, TryBuyArgs.ServerSidePurchase.Product, Tracksuit));
            Assert.Equal(fault == NetworkFault.None ? BuyResult.Success : BuyResult.Failed, Buy(play, 3, TryBuyArgs.ServerSidePurchase.LootboxOpen, "Epic"));
            Assert.Equal(fault == NetworkFault.None ? 0 : 2, PendingPurchases.Count);
            if (fault == NetworkFault.None)
            {
                Assert.Equal((3, BuyResult.Failed), (Coins, Buy(play, 4, TryBuyArgs.ServerSidePurchase.Product, "skin.Thief")));
                return;
            }
        }
        server.SetFault(ApiPaths.StoreSpend, NetworkFault.None);
        CleanUpAfterAYear(server);
        using Play next = Start();
        next.Until(() => PendingPurchases.Count == 0);
        next.Wait(0.3);
        Assert.Equal((3, ShopProductState.Unlocked), (Coins, Game.DataController.GetProductData(Tracksuit)!.State));
        Assert.True(LootboxManager.inst.CanClaim(LootboxManager.inst.Get(0)!));
        Assert.Equal([-4, -3], GetPayments(server));
    }

    /// <summary>The connection drops before the response arrives, and comes back soon afterwards.</summary>
    [Fact]
    public void Pending_purchases_reject_other_payments_and_complete_automatically()
    {
        using var folder = new TemporaryDataFolder();
        using var server = new TestServer(isPrivate: true);
        using Play play = Start();
        play.AllowError(ApiPaths.StoreSpend);
        Game.Config<ProductPricesRemoteConfig>().Prices[Tracksuit] = new() { Currencies = [new(CurrencyType.Gems, 5), new(CurrencyType.Coins, 4)] };
        EconomyManager.Inst.Set(new(CurrencyType.Gems, 5));
        server.SetFault(ApiPaths.StoreSpend, NetworkFault.ResponseLost);
        Buy(play, 4, TryBuyArgs.ServerSidePurchase.Product, Tracksuit);
        play.Tap("Shop", within: 1);
        play.Wait(0.5);
        var shop = Scenes.First<ShopScreen>()!;
        shop.ChooseProduct(Tracksuit);
        play.Wait(0.2);
        shop.Checkout.BuyButtons.Find(static button => button.Price?.Type == CurrencyType.Gems)!.Click();
        play.Wait(0.5);
        Assert.Null(Scenes.First<MessageScreen>());   // the player has already confirmed the purchase

        server.SetFault(ApiPaths.StoreSpend, NetworkFault.None);
        play.Hold(Key.Escape, 0.05);
        play.Until(static () => Game.DataController.GetProductData(Tracksuit)!.State == ShopProductState.Unlocked, within: 25);
        Assert.Equal((6, 5), (Coins, EconomyManager.Inst.Get(CurrencyType.Gems).Amount));
    }

    /// <summary>The coins have already been spent on the server, so the balance is 0.</summary>
    [Fact]
    public void Pending_purchases_complete_even_without_coins_left()
    {
        using var folder = new TemporaryDataFolder();
        using var server = new TestServer(isPrivate: true);
        using Play play = Start();
        play.AllowError(ApiPaths.StoreSpend);
        server.SetFault(ApiPaths.StoreSpend, NetworkFault.ResponseLost);
        Buy(play, 10, TryBuyArgs.ServerSidePurchase.Product, Tracksuit);
        server.SetFault(ApiPaths.StoreSpend, NetworkFault.None);
        Task sync = Network.ApiClient!.SyncCoinsAndProgress(drawCoins: false, isUserInitiated: false);
        play.Until(() => sync.IsCompleted);
        Assert.Equal(0, Coins);
        Assert.Equal(BuyResult.Success, Buy(play, 10, TryBuyArgs.ServerSidePurchase.Product, Tracksuit));
    }

    static Play Start()
    {
        Play play = Play.Start(new StartOptions { DataFolder = Files.Data, DeveloperMode = true });
        play.Until(() => Game.gameMode is { IsRunning: true } && Network.ApiClient!.IsFullAccount);
        return play;
    }

    static BuyResult Buy(Play play, int price, string type, string itemId)
    {
        Task<BuyResponse> purchase = EconomyManager.Inst.TryBuy(new(CurrencyType.Coins, price), new() { ServerSide = new() { SpendType = type, SpendId = itemId } });
        play.Until(() => purchase.IsCompleted, within: 20);
        return purchase.Result.Result;
    }

    /// <summary>Cleans up the database as if the player returned a year later.</summary>
    static void CleanUpAfterAYear(TestServer server)
    {
        using SqliteConnection db = server.Services.GetRequiredService<Database>().Open();
        db.Execute("UPDATE answers SET time = time - 365 * 24 * 3600 * 1000");
        server.Services.GetServices<IHostedService>().OfType<CleanupService>().Single().DeleteExpired(db);
    }

    static IEnumerable<long> GetPayments(TestServer server)
    {
        using IServiceScope scope = server.Services.CreateScope();
        return scope.ServiceProvider.GetRequiredService<SqliteConnection>().Query<long>("SELECT amount FROM coin_moves WHERE amount < 0 ORDER BY id").ToList();
    }
}

using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Data.Records;
using Mirevale.Economy;
using Mirevale.Economy.Store;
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
            play.Allow(ApiPaths.StoreSpend);
            Game.Data.Inventory.Lootboxes.Add(new() { LootboxId = "Epic", SlotId = 0, UnlockTime = Clock.Utc.AddHours(3) });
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

    static Play Start()
    {
        Play play = Play.Start(new StartOptions { Data = Files.Data, Developer = true });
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

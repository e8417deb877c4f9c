using System.Diagnostics;
using Dapper;
using Engine;
using Korvo.Stats;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Economy;
using Mirevale.Economy.Store;
using Mirevale.Online;
using Mirevale.Progression.Statistics;
using Mirevale.Server.Core;
using Mirevale.Tests.Helpers;
using Mirevale.Tests.Online;

namespace Bench;

/// <summary>Repeatedly kills the game while it buys items with coins. Every payment recorded by the server must have bought exactly one item.</summary>
class CoinPaymentCrashBenchmark : IBenchmark
{
    const int Rounds = 50;
    const string Product = "skin.Gopnik";

    public string Budget => "exactly one item per payment";

    public void Run()
    {
        if (BenchmarkGame.GetDataFolder() is { } data)
        {
            BuyForever(data);
            return;
        }
        using var server = new TestServer(isPrivate: true);
        using SqliteConnection db = server.Services.GetRequiredService<Database>().Open();
        string folder = Directory.CreateTempSubdirectory("coinkills").FullName;
        var random = new Random(1);
        int paymentCount = 0, resumedCount = 0;
        for (int round = 0; round <= Rounds; round++)
        {
            using Process game = BenchmarkGame.Start(this, folder);
            string[]? report = null;
            while (report is not ["given", ..] && game.StandardOutput.ReadLine() is { } line)
                report = line.Split(' ');
            paymentCount = db.ExecuteScalar<int>("SELECT count(*) FROM coin_moves WHERE amount < 0");
            if (report is not ["given", var given, var pending] || int.Parse(given) != paymentCount)
                throw new InvalidDataException($"Round {round}: {paymentCount} payments, but the game reported '{string.Join(' ', report ?? [])}'. See {folder}");
            resumedCount += int.Parse(pending);
            db.Execute("UPDATE players SET coins = 1000000");
            game.StandardOutput.ReadLine();
            game.WaitForExit(random.Next(300));
            game.Kill();
            game.WaitForExit();
        }
        Console.WriteLine($"{Rounds} kills, {resumedCount} interrupted purchases completed, {paymentCount} items bought");
        Directory.Delete(folder, recursive: true);
    }

    static void BuyForever(string data)
    {
        using Play play = GameSetup.StartOnline(data);
        int pending = Mirevale.Core.Game.Data.Inventory.CoinPurchases.Count;
        play.Until(static () => Network.ApiClient!.IsFullAccount && Mirevale.Core.Game.Data.Inventory.CoinPurchases.Count == 0, within: 60);
        Console.WriteLine($"given {StatManager.Instance.GetBasic(EStat.BuyProduct).Value} {pending}");
        EconomyManager.Inst.Set(new(CurrencyType.Coins, 1000000));
        Console.WriteLine("buys");
        while (true)
            play.Wait(Buy());
    }

    /// <summary>Locks the product again, then buys it.</summary>
    static async Task Buy()
    {
        Mirevale.Core.Game.DataController.GetProductData(Product)!.State = ShopProductState.Locked;
        TryBuyArgs.ServerSidePurchase purchase = new() { SpendType = TryBuyArgs.ServerSidePurchase.Product, SpendId = Product };
        await EconomyManager.Inst.TryBuy(new(CurrencyType.Coins, 1), new() { ServerSide = purchase, GiveItem = Give });

        static void Give() => EconomyManager.Inst.GrantPurchase(Mirevale.Core.Game.contentManager.AllProductsInfo.Find(static product => product.ProductId == Product)!);
    }
}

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

/// <summary>Ends the game by force, again and again, while it buys with coins. For each payment that the server has booked, one thing must have been given.</summary>
class CoinKills : IBench
{
    const int Rounds = 50;

    const string Product = "skin.Gopnik";

    public string Budget => "as many things given as paid";

    public void Run()
    {
        if (GameBeside.FindData() is { } data)
        {
            BuyForEver(data);
            return;
        }
        using var server = new TestServer(isPrivate: true);
        using SqliteConnection db = server.Services.GetRequiredService<Database>().Open();
        string folder = Directory.CreateTempSubdirectory("coinkills").FullName;
        var dice = new Random(1);
        int paid = 0, finished = 0;
        for (int round = 0; round <= Rounds; round++)
        {
            using Process game = GameBeside.Start(this, folder);
            string[]? found = null;
            while (found is not ["given", ..] && game.StandardOutput.ReadLine() is { } line)
                found = line.Split(' ');
            paid = db.ExecuteScalar<int>("SELECT count(*) FROM coin_moves WHERE amount < 0");
            if (found is not ["given", var given, var waited] || int.Parse(given) != paid)
                throw new InvalidDataException($"Round {round}: {paid} paid, {string.Join(' ', found ?? [])}. See {folder}");
            finished += int.Parse(waited);
            db.Execute("UPDATE players SET coins = 1000000");
            game.StandardOutput.ReadLine();
            game.WaitForExit(dice.Next(300));
            game.Kill();
            game.WaitForExit();
        }
        Console.WriteLine($"{Rounds} kills, {finished} purchases finished after them, {paid} things");
        Directory.Delete(folder, recursive: true);
    }

    static void BuyForEver(string data)
    {
        using Play play = Repository.StartOnline(data);
        int waited = Mirevale.Core.Game.Data.Inventory.CoinPurchases.Count;
        play.Until(static () => Network.ApiClient!.IsFullAccount && Mirevale.Core.Game.Data.Inventory.CoinPurchases.Count == 0, within: 60);
        Console.WriteLine($"given {StatManager.Instance.GetBasic(EStat.BuyProduct).Value} {waited}");
        EconomyManager.Inst.Set(new(CurrencyType.Coins, 1000000));
        Console.WriteLine("buys");
        while (true)
            play.Wait(Buy());
    }

    /// <summary>The same again and again.</summary>
    static async Task Buy()
    {
        Mirevale.Core.Game.DataController.GetProductData(Product)!.State = ShopProductState.Locked;
        TryBuyArgs.ServerSidePurchase what = new() { SpendType = TryBuyArgs.ServerSidePurchase.Product, SpendId = Product };
        await EconomyManager.Inst.TryBuy(new(CurrencyType.Coins, 1), new() { ServerSide = what, Give = Give });

        static void Give() => EconomyManager.Inst.GrantPurchase(Mirevale.Core.Game.contentManager.AllProductsInfo.Find(static product => product.ProductId == Product)!);
    }
}

using System.Diagnostics;
using Dapper;
using Engine;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Economy;
using Mirevale.Maps.Storage;
using Mirevale.Online;
using Mirevale.Server.Core;
using Mirevale.Server.Maps;
using Mirevale.Tests.Helpers;
using Mirevale.Tests.Online;
using Mirevale.Tests.Online.CloudSaves;
using Mirevale.Workshop.MapPage;

namespace Bench;

/// <summary>Ends the game by force, again and again, right behind the press that buys a map. At the next start he must have paid once and have it, or neither.</summary>
class PriceKills : IBench
{
    const int Rounds = 50, Price = 25, Makers = 18, Purse = 30;

    /// <summary>Said by a game that finds a purchase without an answer.</summary>
    const string GoesOn = "goes on";

    public string Budget => "each map is paid once and there, or neither";

    static PublishedMapScreen? Page => Scenes.First<PublishedMapScreen>();

    public void Run()
    {
        if (GameBeside.FindData() is { } data)
        {
            BuyNewest(data);
            return;
        }
        using var server = new TestServer();
        using var computer = new TestComputer(server);
        using SqliteConnection db = server.Services.GetRequiredService<Database>().Open();
        (int maker, int player) = (TestComputer.CreatePlayer(server), TestComputer.CreatePlayer(server));
        db.Execute("UPDATE players SET name = 'ben' WHERE id = @player", new { player });
        var dice = new Random(1);
        int bought = 0, finished = 0;
        Offer(server, db, maker, player);
        for (int round = 0; round <= Rounds; round++)
        {
            computer.SignIn(player);
            using Process game = GameBeside.Start(this, computer.Data);
            string? found;
            while ((found = game.StandardOutput.ReadLine()) is not (null or ['h', 'a', 's', ..]))
                finished += found == GoesOn ? 1 : 0;
            (int coins, int earned) = db.QuerySingle<(int, int)>("SELECT (SELECT coins FROM players WHERE id = @player), (SELECT coins FROM players WHERE id = @maker)", new { player, maker });
            bool isPaid = coins == Purse - Price;
            if (found != $"has {coins} coins, {(isPaid ? "and the map" : "no map")}" || (coins, earned) != (isPaid ? (Purse - Price, Makers) : (Purse, 0)))
                throw new InvalidDataException($"Round {round}: he {found ?? "has ended"}; on the server he has {coins} coins, and the maker {earned}. See {computer.Data}");
            if (isPaid)
            {
                bought++;
                Offer(server, db, maker, player);
            }
            game.StandardInput.WriteLine();
            while (game.StandardOutput.ReadLine() is not (null or "presses"))
            {
            }
            game.WaitForExit(dice.Next(300));
            game.Kill();
            game.WaitForExit();
        }
        Console.WriteLine($"{Rounds} kills, {bought} maps bought, {finished} purchases finished after them");
    }

    /// <summary>A new map, and as many coins as at first.</summary>
    static void Offer(TestServer server, SqliteConnection db, int maker, int player)
    {
        var map = new MetaModel { FileId = Guid.NewGuid(), Name = "For sale", PublishingPrice = Price };
        byte[] package = MapPackage.Pack([new(MapFiles.Meta, MapFiles.Write(map)), new(MapFiles.Config, "{}"u8.ToArray()), new(MapFiles.Content, TagUtils.ToBytes(new(), compress: false))]);
        (PublishMapResponse.Outcome outcome, _) = server.Services.GetRequiredService<Publisher>().Publish(package, maker, maxPerDay: null, CancellationToken.None).GetAwaiter().GetResult();
        if (outcome != PublishMapResponse.Outcome.Success)
            throw new InvalidDataException($"The map isn't published: {outcome}");
        db.Execute("UPDATE players SET coins = CASE id WHEN @player THEN @Purse ELSE 0 END", new { player, Purse });
    }

    static void BuyNewest(string data)
    {
        using Play play = Repository.StartOnline(data);
        if (Mirevale.Core.Game.Data.Inventory.CoinPurchases.Count > 0)
            Console.WriteLine(GoesOn);
        play.Until(static () => Mirevale.Core.Game.IsMenu && Network.ApiClient!.IsFullAccount && Mirevale.Core.Game.Data.Inventory.CoinPurchases.Count == 0, within: 60);
        Open();
        Console.WriteLine($"has {EconomyManager.Inst.Get(CurrencyType.Coins).Amount} coins, {(Page!.MainButton.Text!.Text is "Download" or "Play" ? "and the map" : "no map")}");
        Console.ReadLine();
        Open();
        Page.MainButton.Click();
        play.Wait(0.5);
        Console.WriteLine("presses");
        play.Tap("Yes");
        play.Wait(1000);

        void Open()
        {
            play.Wait(Network.ApiClient!.SyncCoinsAndProgress(drawCoins: false, isUserInitiated: false), within: 60);
            MapManager.inst.TryOpenOnlineMap(play.Result(Network.ApiClient.ListMaps(new() { RankingPreset = MapRankingType.Recent }), within: 60).Value!.Maps![0]);
            play.Until(static () => Page is { IsShown: true });
            play.Wait(0.5);
        }
    }
}

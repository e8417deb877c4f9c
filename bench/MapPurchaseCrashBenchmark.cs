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

/// <summary>Repeatedly kills the game just after the player has bought a map. At the next start, they must have paid once and own the map, or neither.</summary>
class MapPurchaseCrashBenchmark : IBenchmark
{
    const int Rounds = 50, Price = 25,
        CreatorShare = 18,   // of the price
        InitialCoins = 30;   // what the player has before each purchase
    const string ResumingMessage = "goes on";   // printed if the game finds an unfinished purchase

    public string Budget => "each map is paid for once and owned, or neither";

    static PublishedMapScreen? Page => Scenes.First<PublishedMapScreen>();

    public void Run()
    {
        if (BenchmarkGame.GetDataFolder() is { } data)
        {
            BuyNewestMap(data);
            return;
        }
        using var server = new TestServer();
        using var computer = new TestComputer(server);
        using SqliteConnection db = server.Services.GetRequiredService<Database>().Open();
        (int creator, int player) = (TestComputer.CreatePlayer(server), TestComputer.CreatePlayer(server));
        db.Execute("UPDATE players SET name = 'ben' WHERE id = @player", new { player });
        var random = new Random(1);
        int boughtCount = 0, resumedCount = 0;
        PublishMap(server, db, creator, player);
        for (int round = 0; round <= Rounds; round++)
        {
            computer.SignIn(player);
            using Process game = BenchmarkGame.Start(this, computer.DataFolder);
            string? report;
            while ((report = game.StandardOutput.ReadLine()) is not (null or ['h', 'a', 's', ..]))
                resumedCount += report == ResumingMessage ? 1 : 0;
            (int coins, int earned) = db.QuerySingle<(int, int)>("SELECT (SELECT coins FROM players WHERE id = @player), (SELECT coins FROM players WHERE id = @creator)", new { player, creator });
            bool isPaid = coins == InitialCoins - Price;
            if (report != $"has {coins} coins, {(isPaid ? "and the map" : "no map")}" || (coins, earned) != (isPaid ? (InitialCoins - Price, CreatorShare) : (InitialCoins, 0)))
                throw new InvalidDataException($"Round {round}: the game {report ?? "has exited"}; on the server, the player has {coins} coins, and the creator {earned}. See {computer.DataFolder}");
            if (isPaid)
            {
                boughtCount++;
                PublishMap(server, db, creator, player);
            }
            game.StandardInput.WriteLine();
            while (game.StandardOutput.ReadLine() is not (null or "presses"))
            {
            }
            game.WaitForExit(random.Next(300));
            game.Kill();
            game.WaitForExit();
        }
        Console.WriteLine($"{Rounds} kills, {boughtCount} maps bought, {resumedCount} interrupted purchases completed");
    }

    /// <summary>Publishes a new map, and resets the player's coins.</summary>
    static void PublishMap(TestServer server, SqliteConnection db, int creator, int player)
    {
        var map = new MetaModel { FileId = Guid.NewGuid(), Name = "For sale", PublishingPrice = Price };
        byte[] package = MapPackage.Pack([new(MapFiles.Meta, MapFiles.Write(map)), new(MapFiles.Config, "{}"u8.ToArray()), new(MapFiles.Content, TagUtils.ToBytes(new(), compress: false))]);
        (PublishMapResponse.Outcome outcome, _) = server.Services.GetRequiredService<Publisher>().Publish(package, creator, maxPerDay: null, CancellationToken.None).GetAwaiter().GetResult();
        if (outcome != PublishMapResponse.Outcome.Success)
            throw new InvalidDataException($"The map wasn't published: {outcome}");
        db.Execute("UPDATE players SET coins = CASE id WHEN @player THEN @InitialCoins ELSE 0 END", new { player, InitialCoins });
    }

    static void BuyNewestMap(string data)
    {
        using Play play = GameSetup.StartOnline(data);
        if (Mirevale.Core.Game.Data.Inventory.CoinPurchases.Count > 0)
            Console.WriteLine(ResumingMessage);
        play.Until(static () => Mirevale.Core.Game.IsMenu && Network.ApiClient!.IsFullAccount && Mirevale.Core.Game.Data.Inventory.CoinPurchases.Count == 0, within: 60);
        OpenNewestMap();
        Console.WriteLine($"has {EconomyManager.Inst.Get(CurrencyType.Coins).Amount} coins, {(Page!.MainButton.Text!.Text is "Download" or "Play" ? "and the map" : "no map")}");
        Console.ReadLine();
        OpenNewestMap();
        Page.MainButton.Click();
        play.Wait(0.5);
        Console.WriteLine("presses");
        play.Tap("Yes");
        play.Wait(1000);

        void OpenNewestMap()
        {
            play.Wait(Network.ApiClient!.SyncCoinsAndProgress(drawCoins: false, isUserInitiated: false), within: 60);
            MapManager.inst.TryOpenOnlineMap(play.WaitForResult(Network.ApiClient.ListMaps(new() { RankingPreset = MapRankingType.Recent }), within: 60).Value!.Maps![0]);
            play.Until(static () => Page is { IsShown: true });
            play.Wait(0.5);
        }
    }
}

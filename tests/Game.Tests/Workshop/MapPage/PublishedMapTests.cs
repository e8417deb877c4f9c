using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Economy;
using Mirevale.Gameplay;
using Mirevale.Maps.Storage;
using Mirevale.Menus.Store;
using Mirevale.Online;
using Mirevale.Server.Core;
using Mirevale.Tests.Maps;
using Mirevale.Tests.Maps.Storage;
using Mirevale.Tests.Online;
using Mirevale.Tests.Online.CloudSaves;
using Mirevale.Tests.Server;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Screens.Notifications;
using Mirevale.Ui.Text;
using Mirevale.Workshop.Community;
using Mirevale.Workshop.MapPage;
using Mirevale.Workshop.Publishing;

namespace Mirevale.Tests.Workshop.MapPage;

public class PublishedMapTests
{
    static PublishedMapScreen Screen => Scenes.First<PublishedMapScreen>()!;

    static int Coins => EconomyManager.Inst.Get(CurrencyType.Coins).Amount;

    /// <summary>The request or the response may get lost, and the game may close right afterwards. The player owns the map on all of their computers.</summary>
    [Theory]
    [InlineData(NetworkFault.None)]
    [InlineData(NetworkFault.RequestLost)]
    [InlineData(NetworkFault.ResponseLost)]
    public void Map_is_paid_for_exactly_once(NetworkFault fault)
    {
        using var server = new TestServer();
        using TestComputer computer = new(server), otherComputer = new(server);
        using TestClient creator = TestClient.SignIn(server);
        using SqliteConnection db = server.Services.GetRequiredService<Database>().Open();
        (int player, int map, int secondMap) = (TestComputer.CreatePlayer(server), Publish(creator, 25), Publish(creator, 25));
        db.Execute("UPDATE players SET coins = 30, name = 'ben' WHERE id = @player", new { player });
        using (Play play = Begin(computer))
        {
            play.AllowError(ApiPaths.StorePurchase);
            server.SetFault(ApiPaths.StorePurchase, fault);
            Open(play, map);
            Screen.MainButton.Click();
            play.Wait(0.5);
            play.Tap("Yes", within: 1);
            play.Until(() => fault == NetworkFault.None ? Screen.MainButton.Text!.Text == "Play" : server.RequestedPaths.Count(static call => call == ApiPaths.StorePurchase) == 2);
            play.Wait(0.5);
            if (fault == NetworkFault.None)
            {
                Open(play, secondMap);
                Screen.MainButton.Click();
                play.Until(static () => ScreenManager.inst.TryGetScreen(typeof(StoreScreen), out _));
            }
        }
        server.SetFault(ApiPaths.StorePurchase, NetworkFault.None);
        foreach (TestComputer currentComputer in new[] { computer, otherComputer })
        {
            using Play play = Begin(currentComputer);
            play.Until(static () => Game.Data.Inventory.CoinPurchases.Count == 0 && Coins == 5);
            Open(play, map);
            Assert.Equal(Screen.SizeText.Object.Active ? "Download" : "Play", Screen.MainButton.Text!.Text);
        }
        Assert.Equal(GameCommon.CreateAccountCoinsBonus + 18, db.ExecuteScalar<int>("SELECT coins FROM players WHERE id = @Id", new { creator.Id }));

        Play Begin(TestComputer computerToUse)
        {
            computerToUse.SignIn(player);
            return PublishedMapTests.Begin(computerToUse.DataFolder);
        }
    }

    [Fact]
    public void Paid_map_can_be_downloaded_after_the_server_has_failed()
    {
        using var server = new TestServer();
        using var computer = new TestComputer(server);
        using Play play = OpenMapForSale(server, computer, out int map);
        play.AllowError("ownload");
        server.FailRequests($"maps/{map}/download");
        Screen.MainButton.Click();
        play.Wait(0.5);
        play.Tap("Yes", within: 1);
        play.Until(static () => Coins == 5 && Scenes.First<MessageScreen>() is { IsShown: true });
        play.Tap("OK");
        play.Wait(0.5);
        server.SetFault("", NetworkFault.None);
        Screen.MainButton.Click();
        play.Until(static () => Screen.MainButton.Text!.Text == "Play");
    }

    [Fact]
    public void Buying_a_hidden_map_fails_and_costs_nothing()
    {
        using var server = new TestServer();
        using var computer = new TestComputer(server);
        using Play play = OpenMapForSale(server, computer, out int map);
        server.RunCommand("hide", "map", $"{map}");
        Screen.MainButton.Click();
        play.Wait(0.5);
        play.Tap("Yes", within: 1);
        play.Until(static () => Scenes.First<UINotification>() is { } notice && notice.Text.Text == MFormat.Localize("Workshop.NoSuchMap"));
        Assert.Equal((30, 0), (Coins, Game.Data.Inventory.CoinPurchases.Count));
    }

    /// <summary>Editing the map makes it different from the published one, which then has to be downloaded.</summary>
    [Fact]
    public void Creator_can_play_a_map_without_downloading_it()
    {
        using var folder = new TemporaryDataFolder();
        using var server = new TestServer(isPrivate: true);
        using Play play = Begin();
        MapController built = play.BuildMap("""{ "Type": 6 }""");
        int map = play.WaitForResult(MapManager.inst.PublishMap(built, new())).Value!.MapMetadata!.Id;
        Open(play, map);
        Assert.Equal("Play", Screen.MainButton.Text!.Text);
        Screen.MainButton.Click();
        play.Until(() => GameSystem.IsCustomMap && GameSystem.mapLoadArgs?.FileId == built.Model.FileId && Game.gameMode is { IsRunning: true });
        play.Wait(Game.LoadMenu());
        built.Model.Meta.LastEditDate = Clock.UtcNow;
        Open(play, map);
        Assert.Equal("Download", Screen.MainButton.Text!.Text);
    }

    /// <summary>A malicious server could otherwise overwrite the player's own maps.</summary>
    [Fact]
    public void Download_is_rejected_if_it_contains_another_map()
    {
        using var folder = new TemporaryDataFolder();
        using var server = new TestServer(isPrivate: true);
        using Play play = Begin();
        using TestClient friend = TestClient.SignIn(server);
        int map = Publish(friend, 0);
        MapController localMap = play.WaitForResult(MapManager.inst.CreateNewMap(TestPackages.MapId, "Mine"));
        server.Intercept = (call, next) => call.Request.Path == "/maps/package" ? call.Response.Body.WriteAsync(TestPackages.CreatePackage(), call.RequestAborted).AsTask() : next(call);
        play.AllowError("Failed to import map");
        play.AllowError("FailedToDownloadMap");
        Open(play, map);
        Screen.MainButton.Click();
        play.Until(static () => Scenes.First<MessageScreen>() != null);
        Assert.Equal([localMap], MapManager.inst.MapControllers);
    }

    [Fact]
    public void Link_opens_an_existing_map_once_no_dialog_is_open()
    {
        using var folder = new TemporaryDataFolder();
        using var server = new TestServer(isPrivate: true);
        using Play play = Begin();
        using TestClient friend = TestClient.SignIn(server);
        int map = Publish(friend, 0);
        play.AllowError("Can't fetch online map data!");
        App.OpenRequests.Add(SharedUtils.GetMapUrl(server.Address, 99));
        play.Wait(1);
        Assert.Null(Scenes.First<PublishedMapScreen>());
        MapController own = play.WaitForResult(MapManager.inst.CreateNewMap());
        ScreenManager.inst.Create(new PublishMapScreenData(own));   // a screen doesn't delay the link
        UIContainer dialog = ScreenManager.inst.Create(new MapInfoScreenData(own))!;   // but a dialog does, because the map's page would open behind it
        App.OpenRequests.Add(SharedUtils.GetMapUrl(server.Address, map));
        play.Wait(1);
        Assert.Null(Scenes.First<PublishedMapScreen>());
        dialog.Hide();
        play.Until(static () => Scenes.First<PublishedMapScreen>() is { IsShown: true });
        play.Tap("PublishedMapScreen/root/panel/header/close");
    }

    /// <summary>Opens the page of a map the player can afford.</summary>
    static Play OpenMapForSale(TestServer server, TestComputer computer, out int map)
    {
        using TestClient creator = TestClient.SignIn(server);
        using SqliteConnection db = server.Services.GetRequiredService<Database>().Open();
        int player = TestComputer.CreatePlayer(server);
        map = Publish(creator, 25);
        db.Execute("UPDATE players SET coins = 30, name = 'ben' WHERE id = @player", new { player });
        computer.SignIn(player);
        Play play = Begin(computer.DataFolder);
        Open(play, map);
        return play;
    }

    static Play Begin(string? data = null)
    {
        Play play = Play.Start(new StartOptions { DataFolder = data ?? Files.Data, DeveloperMode = true });
        play.Until(static () => Game.gameMode is { IsRunning: true } && Network.ApiClient!.IsFullAccount);
        return play;
    }

    static int Publish(TestClient creator, int price)
    {
        byte[] package = MapPackage.Pack([.. TestPackages.CreateFiles().Where(static file => file.Key != MapFiles.Meta), new(MapFiles.Meta, MapFiles.Write(new MetaModel { Name = "Theirs", PublishingPrice = price }))]);
        return creator.Publish(package).MapMetadata!.Id;
    }

    static void Open(Play play, int map)
    {
        play.Wait(MapManager.inst.TryFetchAndOpenOnlineMap(map));
        play.Until(static () => Screen.IsShown);
        play.Wait(0.3);
    }
}

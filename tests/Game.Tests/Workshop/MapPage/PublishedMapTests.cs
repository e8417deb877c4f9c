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

    /// <summary>Also if the game ends right behind the press. On another computer it is there for him, too.</summary>
    [Theory]
    [InlineData(Fault.None)]
    [InlineData(Fault.NeverArrives)]
    [InlineData(Fault.AnswerIsLost)]
    public void A_map_is_paid_once(Fault fault)
    {
        using var server = new TestServer();
        using Computer computer = new(server), another = new(server);
        using Visitor maker = Visitor.Player(server);
        using SqliteConnection db = server.Services.GetRequiredService<Database>().Open();
        (int player, int map, int next) = (Computer.NewPlayer(server), Publish(maker, 25), Publish(maker, 25));
        db.Execute("UPDATE players SET coins = 30, name = 'ben' WHERE id = @player", new { player });
        using (Play play = Begin(computer))
        {
            play.AllowError(ApiPaths.StorePurchase);
            server.Cut(ApiPaths.StorePurchase, fault);
            Open(play, map);
            Screen.MainButton.Click();
            play.Wait(0.5);
            play.Tap("Yes", within: 1);
            play.Until(() => fault == Fault.None ? Screen.MainButton.Text!.Text == "Play" : server.Calls.Count(static call => call == ApiPaths.StorePurchase) == 2);
            play.Wait(0.5);
            if (fault == Fault.None)
            {
                Open(play, next);
                Screen.MainButton.Click();
                play.Until(static () => ScreenManager.inst.TryGetScreen(typeof(StoreScreen), out _));
            }
        }
        server.Cut(ApiPaths.StorePurchase, Fault.None);
        foreach (Computer each in new[] { computer, another })
        {
            using Play play = Begin(each);
            play.Until(static () => Game.Data.Inventory.CoinPurchases.Count == 0 && Coins == 5);
            Open(play, map);
            Assert.Equal(Screen.SizeText.Object.Active ? "Download" : "Play", Screen.MainButton.Text!.Text);
        }
        Assert.Equal(GameCommon.CreateAccountCoinsBonus + 18, db.ExecuteScalar<int>("SELECT coins FROM players WHERE id = @Id", new { maker.Id }));

        Play Begin(Computer where)
        {
            where.SignIn(player);
            return PublishedMapTests.Begin(where.Data);
        }
    }

    [Fact]
    public void Who_has_paid_for_a_map_gets_it_though_the_server_was_away_right_after()
    {
        using var server = new TestServer();
        using var computer = new Computer(server);
        using Play play = OpenOneForSale(server, computer, out int map);
        play.AllowError("ownload");
        server.Refuse($"maps/{map}/download");
        Screen.MainButton.Click();
        play.Wait(0.5);
        play.Tap("Yes", within: 1);
        play.Until(static () => Coins == 5 && Scenes.First<MessageScreen>() is { IsShown: true });
        play.Tap("OK");
        play.Wait(0.5);
        server.Cut("", Fault.None);
        Screen.MainButton.Click();
        play.Until(static () => Screen.MainButton.Text!.Text == "Play");
    }

    [Fact]
    public void Who_buys_a_map_that_was_just_hidden_is_told_so_and_keeps_his_coins()
    {
        using var server = new TestServer();
        using var computer = new Computer(server);
        using Play play = OpenOneForSale(server, computer, out int map);
        server.Do("hide", "map", $"{map}");
        Screen.MainButton.Click();
        play.Wait(0.5);
        play.Tap("Yes", within: 1);
        play.Until(static () => Scenes.First<UINotification>() is { } notice && notice.Text.Text == MFormat.Localize("Workshop.NoSuchMap"));
        Assert.Equal((30, 0), (Coins, Game.Data.Inventory.CoinPurchases.Count));
    }

    /// <summary>What he has built on is another map.</summary>
    [Fact]
    public void Who_made_a_map_plays_it_without_a_download()
    {
        using var folder = new PlayerFolder();
        using var server = new TestServer(isPrivate: true);
        using Play play = Begin();
        MapController built = play.BuildMap("""{ "Type": 6 }""");
        int map = play.Result(MapManager.inst.PublishMap(built, new())).Value!.MapMetadata!.Id;
        Open(play, map);
        Assert.Equal("Play", Screen.MainButton.Text!.Text);
        Screen.MainButton.Click();
        play.Until(() => GameSystem.IsCustomMap && GameSystem.mapLoadArgs?.FileId == built.Model.FileId && Game.gameMode is { IsRunning: true });
        play.Wait(Game.LoadMenu());
        built.Model.Meta.LastEditDate = Clock.UtcNow;
        Open(play, map);
        Assert.Equal("Download", Screen.MainButton.Text!.Text);
    }

    /// <summary>A false server could otherwise replace whatever the player has built.</summary>
    [Fact]
    public void A_download_brings_only_the_map_that_was_asked_for()
    {
        using var folder = new PlayerFolder();
        using var server = new TestServer(isPrivate: true);
        using Play play = Begin();
        using Visitor friend = Visitor.Player(server);
        int map = Publish(friend, 0);
        MapController mine = play.Result(MapManager.inst.CreateNewMap(Packages.Id, "Mine"));
        server.Trouble = (call, next) => call.Request.Path == "/maps/package" ? call.Response.Body.WriteAsync(Packages.Map(), call.RequestAborted).AsTask() : next(call);
        play.AllowError("Failed to import map");
        play.AllowError("FailedToDownloadMap");
        Open(play, map);
        Screen.MainButton.Click();
        play.Until(static () => Scenes.First<MessageScreen>() != null);
        Assert.Equal([mine], MapManager.inst.MapControllers);
    }

    [Fact]
    public void A_link_leads_to_the_map_or_says_that_it_is_gone()
    {
        using var folder = new PlayerFolder();
        using var server = new TestServer(isPrivate: true);
        using Play play = Begin();
        using Visitor friend = Visitor.Player(server);
        int map = Publish(friend, 0);
        play.AllowError("Can't fetch online map data!");
        App.OpenRequests.Add(SharedUtils.GetMapUrl(server.Address, 99));
        play.Wait(1);
        Assert.Null(Scenes.First<PublishedMapScreen>());
        MapController own = play.Result(MapManager.inst.CreateNewMap());
        ScreenManager.inst.Create(new PublishMapScreenData(own));   // he is busy with it
        UIContainer dialog = ScreenManager.inst.Create(new MapInfoScreenData(own))!;   // it would open beneath this
        App.OpenRequests.Add(SharedUtils.GetMapUrl(server.Address, map));
        play.Wait(1);
        Assert.Null(Scenes.First<PublishedMapScreen>());
        dialog.Hide();
        play.Until(static () => Scenes.First<PublishedMapScreen>() is { IsShown: true });
        play.Tap("PublishedMapScreen/root/panel/header/close");
    }

    /// <summary>He sees its page, and has the coins for it.</summary>
    static Play OpenOneForSale(TestServer server, Computer computer, out int map)
    {
        using Visitor maker = Visitor.Player(server);
        using SqliteConnection db = server.Services.GetRequiredService<Database>().Open();
        int player = Computer.NewPlayer(server);
        map = Publish(maker, 25);
        db.Execute("UPDATE players SET coins = 30, name = 'ben' WHERE id = @player", new { player });
        computer.SignIn(player);
        Play play = Begin(computer.Data);
        Open(play, map);
        return play;
    }

    static Play Begin(string? data = null)
    {
        Play play = Play.Start(new StartOptions { Data = data ?? Files.Data, DeveloperMode = true });
        play.Until(static () => Game.gameMode is { IsRunning: true } && Network.ApiClient!.IsFullAccount);
        return play;
    }

    static int Publish(Visitor who, int price)
    {
        byte[] package = MapPackage.Pack([.. Packages.Files().Where(static file => file.Key != MapFiles.Meta), new(MapFiles.Meta, MapFiles.Write(new MetaModel { Name = "Theirs", PublishingPrice = price }))]);
        return who.Publish(package).MapMetadata!.Id;
    }

    static void Open(Play play, int map)
    {
        play.Wait(MapManager.inst.TryFetchAndOpenOnlineMap(map));
        play.Until(static () => Screen.IsShown);
        play.Wait(0.3);
    }
}

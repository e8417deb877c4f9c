using Mirevale.Economy;
using Mirevale.Maps.Storage;
using Mirevale.Menus.Store;
using Mirevale.Online;
using Mirevale.Tests.Maps.Storage;
using Mirevale.Tests.Online;
using Mirevale.Tests.Server;
using Mirevale.Ui.Screens;
using Mirevale.Workshop.MapPage;

namespace Mirevale.Tests.Workshop;

public class PublishedMapTests
{
    static PublishedMapScreen Screen => Scenes.First<PublishedMapScreen>()!;

    static int Coins => EconomyManager.Inst.Get(CurrencyType.Coins).Amount;

    /// <summary>Also if the game ends right behind the press.</summary>
    [Theory]
    [InlineData(Fault.None)]
    [InlineData(Fault.NeverArrives)]
    [InlineData(Fault.AnswerIsLost)]
    public void A_map_is_paid_once(Fault fault)
    {
        using var folder = new PlayerFolder();
        using var server = new TestServer(isPrivate: true);
        int map;
        using (Play play = Begin())
        {
            using Visitor friend = Visitor.Player(server);
            (int cheap, int dear) = (Publish(friend, 9), Publish(friend, 11));
            map = cheap;
            play.Allow(ApiPaths.StorePurchase);
            server.Cut(ApiPaths.StorePurchase, fault);
            Open(play, cheap);
            Screen.MainButton.Click();
            play.Wait(0.5);
            play.Tap("Yes");
            play.Until(() => fault == Fault.None ? Screen.MainButton.Text!.Text == "Play" : server.Calls.Count(static call => call == ApiPaths.StorePurchase) == 2);
            play.Wait(0.5);
            if (fault == Fault.None)
            {
                Open(play, dear);
                Screen.MainButton.Click();
                play.Until(static () => ScreenManager.inst.TryGetScreen(typeof(StoreScreen), out _));
            }
        }
        server.Cut(ApiPaths.StorePurchase, Fault.None);
        using Play next = Begin();
        next.Until(static () => Game.Data.Inventory.CoinPurchases.Count == 0 && Coins == 1);
        Open(next, map);
        Assert.Equal(Screen.SizeText.Object.Active ? "Download" : "Play", Screen.MainButton.Text!.Text);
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
        play.Allow("Failed to import map");
        play.Allow("FailedToDownloadMap");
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
        play.Allow("Can't fetch online map data!");
        App.Opened.Add(SharedUtils.GetMapUrl(server.Address, 99));
        play.Wait(1);
        Assert.Null(Scenes.First<PublishedMapScreen>());
        App.Opened.Add(SharedUtils.GetMapUrl(server.Address, map));
        play.Until(static () => Scenes.First<PublishedMapScreen>() is { IsShown: true });
    }

    static Play Begin()
    {
        Play play = Play.Start(new StartOptions { Data = Files.Data, Developer = true });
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

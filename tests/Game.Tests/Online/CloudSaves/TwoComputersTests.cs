using Dapper;
using Korvo.Stats;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Data.Records;
using Mirevale.Economy;
using Mirevale.Economy.Inbox;
using Mirevale.Economy.Prices;
using Mirevale.Editor;
using Mirevale.Editor.Hub;
using Mirevale.Gameplay;
using Mirevale.Maps.Objects;
using Mirevale.Maps.Storage;
using Mirevale.Menus.Inbox;
using Mirevale.Menus.Shop;
using Mirevale.Online;
using Mirevale.Online.CloudSaves;
using Mirevale.Progression.Campaign;
using Mirevale.Progression.Daily;
using Mirevale.Progression.Statistics;
using Mirevale.Server.Core;
using Mirevale.Tests.Editor;
using Mirevale.Tests.Maps.Storage;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Text;

namespace Mirevale.Tests.Online.CloudSaves;

public class TwoComputersTests
{
    [Fact]
    public void Who_plays_here_and_there_finds_all_his_wins_without_a_question()
    {
        using var server = new TestServer();
        using Computer a = new(server), b = new(server), fresh = new(server);
        int player = Computer.NewPlayer(server);
        a.Win(player, "Level01");
        b.Win(player, "Level02", before: "Level01:1");
        a.Win(player, "Level03", before: "Level01:1 Level02:1");
        b.Win(player, "Level04", before: "Level01:1 Level02:1 Level03:1");
        using (Play play = fresh.Start(online: false))
        {
            play.Win(Game.TutorialScene);
            play.Wait(6);
        }
        server.Trouble = static (call, server) => server(call);
        fresh.Win(player, "Level05", before: "Level01:1 Level02:1 Level03:1 Level04:1");
    }

    [Fact]
    public void Who_plays_here_and_there_finds_his_wins_also_after_the_clock_was_put_back()
    {
        using var server = new TestServer();
        using Computer a = new(server), b = new(server);
        int player = Computer.NewPlayer(server);
        a.Win(player, "Level01");
        using (Play play = b.Start(player, days: -1))
        {
            play.Until(static () => CloudPlays.Wins == "Level01:1", within: 30);
            play.Wait(10);
            play.Win("Level02");
            play.Wait(40);
        }
        a.Win(player, "Level03", before: "Level01:1 Level02:1");
    }

    [Fact]
    public void However_often_one_computer_has_sent_its_save_the_other_one_goes_on_from_it_without_a_question()
    {
        using var server = new TestServer();
        using Computer a = new(server), b = new(server);
        int player = Computer.NewPlayer(server);
        a.Win(player, "Level01");
        b.Win(player, "Level02", before: "Level01:1");
        using (Play play = a.Start())
        {
            play.Wait(10);
            for (int i = 0; i < 1000; i++)
                Game.Data.Meta.Mark("");
            play.Win("Level03");
            play.Wait(40);
        }
        b.Win(player, "Level04", before: "Level01:1 Level02:1 Level03:1");
    }

    /// <summary>Or whoever has two computers would be asked after the update which one counts.</summary>
    [Fact]
    public void What_was_sent_before_saves_had_marks_counts_as_sent()
    {
        using Play play = Play.Start();
        Assert.DoesNotContain(nameof(MetaData.Marks), SaveHash.GetHashInput(Game.DataManager.ToFileBytes(Game.DataController), []));
    }

    [Fact]
    public void Who_closes_the_game_while_his_save_is_on_its_way_finds_it_there_too()
    {
        using var server = new TestServer();
        using Computer a = new(server), b = new(server);
        int player = Computer.NewPlayer(server);
        using (Play play = a.Start(player))
        {
            play.Win("Level01");
            play.Until(static () => Scenes.First<CloudSaveIndicator>() != null, within: 60);
        }
        b.Win(player, "Level02", before: "Level01:1");
    }

    [Fact]
    public void A_present_waits_until_his_save_has_come()
    {
        using var server = new TestServer();
        using Computer a = new(server), b = new(server);
        int player = Computer.NewPlayer(server);
        a.Win(player, "Level01");
        using (SqliteConnection db = server.Services.GetRequiredService<Database>().Open())
            db.Execute("UPDATE players SET name = 'ben' WHERE id = @player", new { player });
        server.Do("reward", "ben", "50 Gems", "Well fallen!");
        using Play play = b.Start(player);
        play.Until(static () => Network.ApiClient is { IsFullAccount: true } && Game.gameMode is { IsRunning: true });
        ScreenManager.inst.Create(new InboxScreenData());
        play.Wait(1);
        play.Tap("Inbox.ClaimAll");
        play.Until(static () => CloudPlays.Wins == "Level01:1" && InboxManager.Inst.UnclaimedRewards.Count == 1, within: 30);
    }

    /// <summary>They lie on the server, and what they buy goes with the save.</summary>
    [Fact]
    public void Coins_buy_nothing_until_his_save_has_come()
    {
        const string tracksuit = "skin.Gopnik";
        using var server = new TestServer();
        using Computer a = new(server), b = new(server), c = new(server);
        int player = Computer.NewPlayer(server);
        a.Win(player, "Level01");
        using (Play play = b.Start(player))
        {
            PressBuy(play);
            play.Until(static () => CloudPlays.Wins == "Level01:1" && EconomyManager.Inst.Get(CurrencyType.Coins).Amount == 10, within: 30);
        }
        using (Play play = c.Start(player))
        {
            PressBuy(play, "Level02");
            Assert.Equal(MFormat.Localize("CloudSave.ComesFirst"), Scenes.First<MessageScreen>()?.MessageText.Text);
        }

        static void PressBuy(Play play, string? level = null)
        {
            play.Until(static () => Network.ApiClient is { IsFullAccount: true } && Game.gameMode is { IsRunning: true });
            if (level != null)
            {
                Game.LoadLevel(level).Forget();
                play.Until(() => Game.gameMode is { IsRunning: true } && Game.CurrentSceneName == level);
            }
            else
                ScreenManager.inst.Create(new CreateScreenData());   // his outfits there lead to the shop, too
            Game.Config<ProductPricesRemoteConfig>().Prices[tracksuit] = new() { Currencies = [new(CurrencyType.Coins, 4)] };
            var shop = (ShopScreen)ScreenManager.inst.Create(new ShopScreenData())!;
            play.Wait(0.5);
            shop.Choose(tracksuit);
            play.Wait(0.3);
            shop.Counter.BuyButtons[0].Click();
            play.Wait(0.5);
        }
    }

    [Fact]
    public void What_he_has_built_on_a_friends_map_is_there_too()
    {
        using var server = new TestServer();
        using Computer a = new(server), b = new(server);
        int player = Computer.NewPlayer(server);
        using (Play play = a.Start(player))
        {
            MapController map = play.Result(MapManager.inst.ImportFromBytes(Packages.Map(), MapManager.MapStorageLocation.Main));
            var edited = new EditedMap(play, map);
            edited.Open();
            edited.Pull(MapObjectType.RunStage, 0, 2);
            edited.Keys(Key.LeftControl, Key.S);
            play.Wait(4);
            Game.LoadMenu().Forget();
            play.Wait(60);
            map.Model.Meta.Name = "Our tower";   // as on its page
            play.Wait(map.Meta.SaveToFile());
            play.Wait(60);
        }
        using Play other = b.Start(player);
        other.Until(static () => Game.IsInitialized && MapManager.inst.OwnMaps is [{ Model.Name: "Our tower" }], within: 60);
    }

    /// <summary>Whoever has only looked at his map there, and published it, loses nothing.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_has_won_nothing_yet_is_asked_before_what_he_has_changed_of_a_map_at_one_computer_gives_way(bool changes)
    {
        using var server = new TestServer();
        using Computer a = new(server), b = new(server);
        int player = Computer.NewPlayer(server);
        using (Play play = a.Start(player))
        {
            play.Result(MapManager.inst.CreateNewMap());
            play.Wait(60);
        }
        using (Play play = b.Start(player))
        {
            play.Until(static () => Game.IsInitialized && MapManager.inst.OwnMaps.Count == 1, within: 60);
            play.Wait(10);
            StatManager.Instance.AddStat(EStat.Death, 1);
            if (changes)
                Rename(play, "Our tower");
            else
            {
                new EditedMap(play, MapManager.inst.OwnMaps[0]).Open();
                MapEditor.inst.UI.OpenMenu();
                play.Wait(MapEditor.inst.ExitEditor());
                Assert.True(play.Result(MapManager.inst.PublishMap(MapManager.inst.OwnMaps[0], new())).Value!.Success);
            }
            play.Wait(60);
        }
        using Play again = a.Start(online: false);
        again.Wait(3);
        StatManager.Instance.AddStat(EStat.Death, 1);
        if (changes)
            Rename(again, "My tower");
        server.Trouble = static (call, server) => server(call);
        again.Wait(60);
        Assert.Equal(changes, CloudPlays.IsAsked);
        if (!changes)
            return;
        again.Choose("The server");
        again.Until(static () => Game.IsInitialized && MapManager.inst.OwnMaps is [{ Model.Name: "Our tower" }], within: 30);

        static void Rename(Play play, string name)
        {
            MapController map = MapManager.inst.OwnMaps[0];
            map.Model.Meta.Name = name;
            play.Wait(map.Meta.SaveToFile());
        }
    }

    [Fact]
    public void What_he_was_building_when_he_closed_the_game_goes_with_him_when_he_signs_out()
    {
        using var server = new TestServer();
        using Computer a = new(server), b = new(server);
        int player = Computer.NewPlayer(server);
        using (Play play = a.Start(player))
        {
            var edited = new EditedMap(play, play.Result(MapManager.inst.CreateNewMap()));
            edited.Open();
            edited.Pull(MapObjectType.RunStage, 0, 2);
            play.Wait(4);
        }
        using (Play play = a.Start())
        {
            play.Wait(10);
            Assert.True(play.Result(Network.ApiClient!.PushSaveBeforeLogOut()));
        }
        using Play other = b.Start(player);
        other.Until(static () => Game.IsInitialized && MapManager.inst.OwnMaps.Count == 1, within: 60);
        MapController map = MapManager.inst.OwnMaps[0];
        other.Wait(map.Content.LoadFromFile());
        Assert.Equal(1, map.Content.Value.GetList("Objects")!.Count);
    }

    [Fact]
    public void Who_only_looks_in_on_another_day_and_takes_his_present_has_changed_nothing()
    {
        using var server = new TestServer();
        using var computer = new Computer(server);
        computer.Win(Computer.NewPlayer(server), "Level01");
        server.Calls.Clear();
        using Play play = computer.Start(days: 5);
        int money = EconomyManager.Inst.Get(CurrencyType.Money).Amount;
        ScreenManager.inst.Create(new DailyScreenData());
        play.Wait(1);
        ScreenManager.inst.HideAll();
        play.Wait(70);
        Assert.NotEqual(money, EconomyManager.Inst.Get(CurrencyType.Money).Amount);
        Assert.Contains(ApiPaths.CloudSavePull, server.Calls);
        Assert.DoesNotContain(ApiPaths.CloudSavePush, server.Calls);
    }

    [Theory]
    [InlineData("This computer", "Level01:1 Level03:1", "Level01:1 Level02:1")]
    [InlineData("The server", "Level01:1 Level02:1", "Level01:1 Level03:1")]
    public void Who_has_won_on_both_at_once_is_asked_once_and_the_other_save_is_kept(string choice, string played, string kept)
    {
        using var server = new TestServer();
        using Computer a = new(server), b = new(server);
        int player = Computer.NewPlayer(server);
        a.Win(player, "Level01");
        b.Win(player, "Level02", before: "Level01:1");
        using (Play play = a.Start(player, online: false))
        {
            play.Win("Level03");
            play.Wait(CampaignManager.inst.ShowCampaign("Jungle"));
            play.Wait(10);
            ScreenManager.inst.HideAll();   // its rules
            server.Trouble = static (call, server) => server(call);
            play.Wait(60);
            Assert.False(CloudPlays.IsAsked);
            CampaignManager.inst.HideMapView();
            play.Until(static () => CloudPlays.IsAsked, within: 60);
            Game.LoadLevel("Level02").Forget();   // by a friend's link
            play.Wait(5);
            Assert.False(CloudPlays.IsAsked);
            Game.LoadMenu().Forget();
            play.Choose(choice);
            Game game = Game.Inst;
            play.Until(() => Game.Inst != game && CloudPlays.Wins == played);
            play.Wait(70);
            Assert.False(CloudPlays.IsAsked);
        }
        Assert.Equal(kept, a.Kept().Last());
        b.Win(player, "Level05", before: played);
    }

    [Fact]
    public void Who_begins_a_level_before_the_cloud_has_answered_plays_it_first()
    {
        using var server = new TestServer();
        using Computer a = new(server), b = new(server);
        int player = Computer.NewPlayer(server), asked = 0;
        a.Win(player, "Level01");
        server.Trouble = (call, server) =>
        {
            if (call.Request.Path == "/" + ApiPaths.CloudSavePull)
                Interlocked.Increment(ref asked);
            return server(call);
        };
        using Play play = b.Start(player);
        play.Until(() => Volatile.Read(ref asked) == 2, within: 30);
        Game.LoadLevel("Level02").Forget();
        play.Wait(20);
        Assert.Equal(("Level02", ""), (Game.CurrentSceneName, CloudPlays.Wins));
        Game.LoadMenu().Forget();
        play.Until(static () => CloudPlays.Wins == "Level01:1", within: 30);
    }

    [Fact]
    public void Who_finds_there_what_he_has_here_is_asked_nothing()
    {
        using var server = new TestServer();
        using var computer = new Computer(server);
        computer.Win(Computer.NewPlayer(server), "Level01");
        using Play play = computer.Start();
        play.Until(static () => Network.ApiClient is { IsFullAccount: true });
        play.Wait(5);
        Game.Data.Meta.LastCloudSaveTime = null;   // as when the server has got a new address
        Network.ApiClient!.TryPullCloudSave().Forget();
        play.Wait(5);
        Assert.Equal((false, true), (CloudPlays.IsAsked, Game.Data.Meta.LastCloudSaveTime != null));
    }

    [Fact]
    public void Who_quits_in_a_flight_finds_his_last_win_on_the_other_computer_and_is_asked_nothing_here()
    {
        using var server = new TestServer();
        using Computer a = new(server), b = new(server);
        int player = Computer.NewPlayer(server);
        a.Win(player, "Level01");
        using (Play play = a.Start())
        {
            play.Wait(10);
            play.Win("Level02");
            Game.LoadLevel("Level01").Forget();
            play.Until(static () => Game.gameMode is { IsRunning: true } && Game.CurrentSceneName == "Level01");
            play.Wait(1);
            play.Hold(Key.Space, 1.2);
            play.Until(static () => Clock.Scale < 0.1f);
            play.Wait(0.3);
            play.Hold(Key.Space, 0.1);
            play.Wait(App.BeforeQuit());
            play.Wait(4);   // a server may take its time, and he would land
        }
        b.Win(player, "Level03", before: "Level01:1 Level02:1");
        a.Win(player, "Level04", before: "Level01:1 Level02:1 Level03:1");
    }

    [Fact]
    public void Who_quits_before_he_has_taken_what_a_win_pays_is_asked_nothing_here()
    {
        using var server = new TestServer();
        using Computer a = new(server), b = new(server);
        int player = Computer.NewPlayer(server);
        a.Win(player, "Level01");
        using (Play play = a.Start())
        {
            play.Wait(10);
            Game.LoadLevel("Level02").Forget();
            play.Until(static () => Game.gameMode is { IsRunning: true } && Game.CurrentSceneName == "Level02");
            GameSystem.ForceWin();
            play.Wait(2);
            play.Wait(App.BeforeQuit());
        }
        b.Win(player, "Level03", before: "Level01:1 Level02:1");
        a.Win(player, "Level04", before: "Level01:1 Level02:1 Level03:1");
    }

    [Fact]
    public void Who_wants_to_log_out_hears_that_his_last_win_would_be_missing()
    {
        using var server = new TestServer();
        using var computer = new Computer(server);
        computer.Win(Computer.NewPlayer(server), "Level01");
        using Play play = computer.Start(online: false);
        play.Wait(3);
        Assert.True(play.Result(Network.ApiClient!.PushSaveBeforeLogOut()));
        play.Win("Level02");
        Assert.False(play.Result(Network.ApiClient.PushSaveBeforeLogOut()));
    }

    [Fact]
    public void Who_logs_out_takes_his_last_win_along_and_leaves_none_to_a_friend()
    {
        using var server = new TestServer();
        using Computer shared = new(server), other = new(server);
        (int owner, int friend) = (Computer.NewPlayer(server), Computer.NewPlayer(server));
        Visit(owner, found: "", "Level01", "Level02");
        Visit(friend, found: "", "Level03", "Level04");
        Visit(owner, found: "Level01:1 Level02:1", "Level05", "Level06");
        other.Win(friend, "Level07", before: "Level03:1 Level04:1");
        other.Win(owner, "Level08", before: "Level01:1 Level02:1 Level05:1 Level06:1");

        void Visit(int player, string found, string first, string last)
        {
            shared.Win(player, first, before: found);
            using Play play = shared.Start();
            play.Wait(10);
            play.Win(last);
            Assert.True(play.Result(Network.ApiClient!.PushSaveBeforeLogOut()));
            Network.ApiClient.LogOut();
            Assert.False(Network.ApiClient.JwtIsReady);
            Game game = Game.Inst;
            GameCommands.Reset();
            play.Until(() => Game.Inst != game && Game.IsInitialized);
            Assert.Equal("", CloudPlays.Wins);
        }
    }
}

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
    public void Progress_is_synced_between_computers_without_asking()
    {
        using var server = new TestServer();
        using TestComputer a = new(server), b = new(server), fresh = new(server);
        int player = TestComputer.CreatePlayer(server);
        a.WinLevel(player, "Level01");
        b.WinLevel(player, "Level02", expectedWins: "Level01:1");
        a.WinLevel(player, "Level03", expectedWins: "Level01:1 Level02:1");
        b.WinLevel(player, "Level04", expectedWins: "Level01:1 Level02:1 Level03:1");
        using (Play play = fresh.Start(isOnline: false))
        {
            play.WinLevel(Game.TutorialScene);
            play.Wait(6);
        }
        server.Intercept = static (call, server) => server(call);
        fresh.WinLevel(player, "Level05", expectedWins: "Level01:1 Level02:1 Level03:1 Level04:1");
    }

    [Fact]
    public void Progress_is_synced_even_if_one_clock_is_set_back()
    {
        using var server = new TestServer();
        using TestComputer a = new(server), b = new(server);
        int player = TestComputer.CreatePlayer(server);
        a.WinLevel(player, "Level01");
        using (Play play = b.Start(player, days: -1))
        {
            play.Until(static () => CloudSaveHelper.Wins == "Level01:1", within: 30);
            play.Wait(10);
            play.WinLevel("Level02");
            play.Wait(40);
        }
        a.WinLevel(player, "Level03", expectedWins: "Level01:1 Level02:1");
    }

    [Fact]
    public void Frequent_uploads_do_not_cause_conflicts()
    {
        using var server = new TestServer();
        using TestComputer a = new(server), b = new(server);
        int player = TestComputer.CreatePlayer(server);
        a.WinLevel(player, "Level01");
        b.WinLevel(player, "Level02", expectedWins: "Level01:1");
        using (Play play = a.Start())
        {
            play.Wait(10);
            for (int i = 0; i < 1000; i++)
                Game.Data.Meta.Mark("");
            play.WinLevel("Level03");
            play.Wait(40);
        }
        b.WinLevel(player, "Level04", expectedWins: "Level01:1 Level02:1 Level03:1");
    }

    /// <summary>If the hash changed, players with two computers would have to choose a save after the update.</summary>
    [Fact]
    public void Saves_without_marks_keep_their_hash()
    {
        using Play play = Play.Start();
        Assert.DoesNotContain(nameof(MetaData.Marks), SaveHash.GetHashInput(Game.DataManager.ToFileBytes(Game.DataController), []));
    }

    [Fact]
    public void Closing_the_game_does_not_interrupt_an_upload()
    {
        using var server = new TestServer();
        using TestComputer a = new(server), b = new(server);
        int player = TestComputer.CreatePlayer(server);
        using (Play play = a.Start(player))
        {
            play.WinLevel("Level01");
            play.Until(static () => Scenes.First<CloudSaveIndicator>() != null, within: 60);
        }
        b.WinLevel(player, "Level02", expectedWins: "Level01:1");
    }

    [Fact]
    public void Rewards_cannot_be_claimed_before_the_save_is_downloaded()
    {
        using var server = new TestServer();
        using TestComputer a = new(server), b = new(server);
        int player = TestComputer.CreatePlayer(server);
        a.WinLevel(player, "Level01");
        using (SqliteConnection db = server.Services.GetRequiredService<Database>().Open())
            db.Execute("UPDATE players SET name = 'ben' WHERE id = @player", new { player });
        server.RunCommand("reward", "ben", "50 Gems", "Well fallen!");
        using Play play = b.Start(player);
        play.Until(static () => Network.ApiClient is { IsFullAccount: true } && Game.gameMode is { IsRunning: true });
        ScreenManager.inst.Create(new InboxScreenData());
        play.Wait(1);
        play.Tap("Inbox.ClaimAll");
        play.Until(static () => CloudSaveHelper.Wins == "Level01:1" && InboxManager.Inst.UnclaimedRewards.Count == 1, within: 30);
    }

    /// <summary>Coins are stored on the server, but the items they pay for are part of the save.</summary>
    [Fact]
    public void Coins_cannot_be_spent_before_the_save_is_downloaded()
    {
        const string tracksuit = "skin.Gopnik";
        using var server = new TestServer();
        using TestComputer a = new(server), b = new(server), c = new(server);
        int player = TestComputer.CreatePlayer(server);
        a.WinLevel(player, "Level01");
        using (Play play = b.Start(player))
        {
            PressBuy(play);
            play.Until(static () => CloudSaveHelper.Wins == "Level01:1" && EconomyManager.Inst.Get(CurrencyType.Coins).Amount == 10, within: 30);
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
                ScreenManager.inst.Create(new CreateScreenData());   // players can also reach the shop from here
            Game.Config<ProductPricesRemoteConfig>().Prices[tracksuit] = new() { Currencies = [new(CurrencyType.Coins, 4)] };
            var shop = (ShopScreen)ScreenManager.inst.Create(new ShopScreenData())!;
            play.Wait(0.5);
            shop.ChooseProduct(tracksuit);
            play.Wait(0.3);
            shop.Checkout.BuyButtons[0].Click();
            play.Wait(0.5);
        }
    }

    [Fact]
    public void Edited_copies_of_other_players_maps_are_synced()
    {
        using var server = new TestServer();
        using TestComputer a = new(server), b = new(server);
        int player = TestComputer.CreatePlayer(server);
        using (Play play = a.Start(player))
        {
            MapController map = play.WaitForResult(MapManager.inst.ImportFromBytes(TestPackages.CreatePackage(), MapManager.MapStorageLocation.Main));
            var edited = new EditedMap(play, map);
            edited.Open();
            edited.DragFromPalette(MapObjectType.RunStage, 0, 2);
            edited.PressKeys(Key.LeftControl, Key.S);
            play.Wait(4);
            Game.LoadMenu().Forget();
            play.Wait(60);
            map.Model.Meta.Name = "Our tower";   // as if renamed on the map's page
            play.Wait(map.Meta.SaveToFile());
            play.Wait(60);
        }
        using Play other = b.Start(player);
        other.Until(static () => Game.IsInitialized && MapManager.inst.OwnMaps is [{ Model.Name: "Our tower" }], within: 60);
    }

    /// <summary>Opening or publishing a map doesn't count as a change.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Conflicting_map_edits_are_not_discarded_without_asking(bool changes)
    {
        using var server = new TestServer();
        using TestComputer a = new(server), b = new(server);
        int player = TestComputer.CreatePlayer(server);
        using (Play play = a.Start(player))
        {
            play.WaitForResult(MapManager.inst.CreateNewMap());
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
                Assert.True(play.WaitForResult(MapManager.inst.PublishMap(MapManager.inst.OwnMaps[0], new())).Value!.Success);
            }
            play.Wait(60);
        }
        using Play again = a.Start(isOnline: false);
        again.Wait(3);
        StatManager.Instance.AddStat(EStat.Death, 1);
        if (changes)
            Rename(again, "My tower");
        server.Intercept = static (call, server) => server(call);
        again.Wait(60);
        Assert.Equal(changes, CloudSaveHelper.IsAskingPlayer);
        if (!changes)
            return;
        again.ChooseSave("The server");
        again.Until(static () => Game.IsInitialized && MapManager.inst.OwnMaps is [{ Model.Name: "Our tower" }], within: 30);

        static void Rename(Play play, string name)
        {
            MapController map = MapManager.inst.OwnMaps[0];
            map.Model.Meta.Name = name;
            play.Wait(map.Meta.SaveToFile());
        }
    }

    [Fact]
    public void Signing_out_uploads_unsaved_map_edits()
    {
        using var server = new TestServer();
        using TestComputer a = new(server), b = new(server);
        int player = TestComputer.CreatePlayer(server);
        using (Play play = a.Start(player))
        {
            var edited = new EditedMap(play, play.WaitForResult(MapManager.inst.CreateNewMap()));
            edited.Open();
            edited.DragFromPalette(MapObjectType.RunStage, 0, 2);
            play.Wait(4);
        }
        using (Play play = a.Start())
        {
            play.Wait(10);
            Assert.True(play.WaitForResult(Network.ApiClient!.PushSaveBeforeLogOut()));
        }
        using Play other = b.Start(player);
        other.Until(static () => Game.IsInitialized && MapManager.inst.OwnMaps.Count == 1, within: 60);
        MapController map = MapManager.inst.OwnMaps[0];
        other.Wait(map.Content.LoadFromFile());
        Assert.Equal(1, map.Content.Value.GetList("Objects")!.Count);
    }

    [Fact]
    public void Claiming_the_daily_reward_does_not_trigger_an_upload()
    {
        using var server = new TestServer();
        using var computer = new TestComputer(server);
        computer.WinLevel(TestComputer.CreatePlayer(server), "Level01");
        server.RequestedPaths.Clear();
        using Play play = computer.Start(days: 5);
        int money = EconomyManager.Inst.Get(CurrencyType.Money).Amount;
        ScreenManager.inst.Create(new DailyScreenData());
        play.Wait(1);
        ScreenManager.inst.HideAll();
        play.Wait(70);
        Assert.NotEqual(money, EconomyManager.Inst.Get(CurrencyType.Money).Amount);
        Assert.Contains(ApiPaths.CloudSavePull, server.RequestedPaths);
        Assert.DoesNotContain(ApiPaths.CloudSavePush, server.RequestedPaths);
    }

    [Theory]
    [InlineData("This computer", "Level01:1 Level03:1", "Level01:1 Level02:1")]
    [InlineData("The server", "Level01:1 Level02:1", "Level01:1 Level03:1")]
    public void Players_resolve_conflicts_once_and_the_other_save_is_kept(string choice, string played, string kept)
    {
        using var server = new TestServer();
        using TestComputer a = new(server), b = new(server);
        int player = TestComputer.CreatePlayer(server);
        a.WinLevel(player, "Level01");
        b.WinLevel(player, "Level02", expectedWins: "Level01:1");
        using (Play play = a.Start(player, isOnline: false))
        {
            play.WinLevel("Level03");
            play.Wait(CampaignManager.inst.ShowCampaign("Jungle"));
            play.Wait(10);
            ScreenManager.inst.HideAll();   // closes the campaign's rules
            server.Intercept = static (call, server) => server(call);
            play.Wait(60);
            Assert.False(CloudSaveHelper.IsAskingPlayer);
            CampaignManager.inst.HideMapView();
            play.Until(static () => CloudSaveHelper.IsAskingPlayer, within: 60);
            Game.LoadLevel("Level02").Forget();   // as if the player had followed a link
            play.Wait(5);
            Assert.False(CloudSaveHelper.IsAskingPlayer);
            Game.LoadMenu().Forget();
            play.ChooseSave(choice);
            Game game = Game.Inst;
            play.Until(() => Game.Inst != game && CloudSaveHelper.Wins == played);
            play.Wait(70);
            Assert.False(CloudSaveHelper.IsAskingPlayer);
        }
        Assert.Equal(kept, a.GetKeptWins().Last());
        b.WinLevel(player, "Level05", expectedWins: played);
    }

    [Fact]
    public void Downloaded_saves_wait_for_the_end_of_the_level()
    {
        using var server = new TestServer();
        using TestComputer a = new(server), b = new(server);
        int player = TestComputer.CreatePlayer(server), asked = 0;
        a.WinLevel(player, "Level01");
        server.Intercept = (call, server) =>
        {
            if (call.Request.Path == "/" + ApiPaths.CloudSavePull)
                Interlocked.Increment(ref asked);
            return server(call);
        };
        using Play play = b.Start(player);
        play.Until(() => Volatile.Read(ref asked) == 2, within: 30);
        Game.LoadLevel("Level02").Forget();
        play.Wait(20);
        Assert.Equal(("Level02", ""), (Game.CurrentSceneName, CloudSaveHelper.Wins));
        Game.LoadMenu().Forget();
        play.Until(static () => CloudSaveHelper.Wins == "Level01:1", within: 30);
    }

    [Fact]
    public void Identical_saves_do_not_conflict()
    {
        using var server = new TestServer();
        using var computer = new TestComputer(server);
        computer.WinLevel(TestComputer.CreatePlayer(server), "Level01");
        using Play play = computer.Start();
        play.Until(static () => Network.ApiClient is { IsFullAccount: true });
        play.Wait(5);
        Game.Data.Meta.LastCloudSaveTime = null;   // as if the server's address had changed
        Network.ApiClient!.TryPullCloudSave().Forget();
        play.Wait(5);
        Assert.Equal((false, true), (CloudSaveHelper.IsAskingPlayer, Game.Data.Meta.LastCloudSaveTime != null));
    }

    [Fact]
    public void Quitting_during_a_level_uploads_earlier_wins()
    {
        using var server = new TestServer();
        using TestComputer a = new(server), b = new(server);
        int player = TestComputer.CreatePlayer(server);
        a.WinLevel(player, "Level01");
        using (Play play = a.Start())
        {
            play.Wait(10);
            play.WinLevel("Level02");
            Game.LoadLevel("Level01").Forget();
            play.Until(static () => Game.gameMode is { IsRunning: true } && Game.CurrentSceneName == "Level01");
            play.Wait(1);
            play.Hold(Key.Space, 1.2);
            play.Until(static () => Clock.Scale < 0.1f);
            play.Wait(0.3);
            play.Hold(Key.Space, 0.1);
            play.Wait(App.BeforeQuit());
            play.Wait(4);   // enough time for the figure to land, if the game weren't paused
        }
        b.WinLevel(player, "Level03", expectedWins: "Level01:1 Level02:1");
        a.WinLevel(player, "Level04", expectedWins: "Level01:1 Level02:1 Level03:1");
    }

    [Fact]
    public void Quitting_with_unclaimed_rewards_does_not_cause_a_conflict()
    {
        using var server = new TestServer();
        using TestComputer a = new(server), b = new(server);
        int player = TestComputer.CreatePlayer(server);
        a.WinLevel(player, "Level01");
        using (Play play = a.Start())
        {
            play.Wait(10);
            Game.LoadLevel("Level02").Forget();
            play.Until(static () => Game.gameMode is { IsRunning: true } && Game.CurrentSceneName == "Level02");
            GameSystem.ForceWin();
            play.Wait(2);
            play.Wait(App.BeforeQuit());
        }
        b.WinLevel(player, "Level03", expectedWins: "Level01:1 Level02:1");
        a.WinLevel(player, "Level04", expectedWins: "Level01:1 Level02:1 Level03:1");
    }

    [Fact]
    public void Signing_out_offline_reports_missing_progress()
    {
        using var server = new TestServer();
        using var computer = new TestComputer(server);
        computer.WinLevel(TestComputer.CreatePlayer(server), "Level01");
        using Play play = computer.Start(isOnline: false);
        play.Wait(3);
        Assert.True(play.WaitForResult(Network.ApiClient!.PushSaveBeforeLogOut()));
        play.WinLevel("Level02");
        Assert.False(play.WaitForResult(Network.ApiClient.PushSaveBeforeLogOut()));
    }

    [Fact]
    public void Signing_out_uploads_progress_and_removes_it_from_the_computer()
    {
        using var server = new TestServer();
        using TestComputer shared = new(server), other = new(server);
        (int owner, int friend) = (TestComputer.CreatePlayer(server), TestComputer.CreatePlayer(server));
        Visit(owner, found: "", "Level01", "Level02");
        Visit(friend, found: "", "Level03", "Level04");
        Visit(owner, found: "Level01:1 Level02:1", "Level05", "Level06");
        other.WinLevel(friend, "Level07", expectedWins: "Level03:1 Level04:1");
        other.WinLevel(owner, "Level08", expectedWins: "Level01:1 Level02:1 Level05:1 Level06:1");

        void Visit(int player, string found, string first, string last)
        {
            shared.WinLevel(player, first, expectedWins: found);
            using Play play = shared.Start();
            play.Wait(10);
            play.WinLevel(last);
            Assert.True(play.WaitForResult(Network.ApiClient!.PushSaveBeforeLogOut()));
            Network.ApiClient.LogOut();
            Assert.False(Network.ApiClient.JwtIsReady);
            Game game = Game.Inst;
            GameCommands.Reset();
            play.Until(() => Game.Inst != game && Game.IsInitialized);
            Assert.Equal("", CloudSaveHelper.Wins);
        }
    }
}

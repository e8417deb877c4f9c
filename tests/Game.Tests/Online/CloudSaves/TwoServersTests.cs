using Microsoft.AspNetCore.Http;
using Mirevale.Economy;
using Mirevale.Economy.Inbox;
using Mirevale.Economy.Store;
using Mirevale.Online;
using Mirevale.Online.Connection;
using Mirevale.Tests.Server;
using Mirevale.Tests.Server.Maps;
using Newtonsoft.Json;

namespace Mirevale.Tests.Online.CloudSaves;

public class TwoServersTests
{
    [Fact]
    public void Starting_over_on_one_server_keeps_the_progress_on_the_other()
    {
        using TestServer other = new(isPrivate: true), server = new();
        using var computer = new TestComputer(server);
        computer.WinLevel(TestComputer.CreatePlayer(server), "Level01");
        using Play play = computer.Start();
        play.Until(static () => Network.ApiClient is { IsFullAccount: true });
        play.Wait(10);
        WaitForRestart(play, ServerChoice.SwitchTo(other.Address));
        WaitForRestart(play, ServerChoice.SwitchTo(server.Address));
        play.Until(static () => Game.Data.Meta.LastCloudSaveTime != null, within: 60);   // still the same save
        WaitForRestart(play, ServerChoice.SwitchTo(other.Address));
        WaitForRestart(play, Game.Inst.ResetGameFromSave(Game.CreateNewSave(), removeMaps: true, keepClientAuthState: false));
        Assert.Equal("", CloudSaveHelper.Wins);
        WaitForRestart(play, ServerChoice.SwitchTo(server.Address));
        play.Until(static () => CloudSaveHelper.Wins == "Level01:1", within: 60);
    }

    [Fact]
    public void Quitting_while_switching_servers_keeps_progress()
    {
        using TestServer friend = new(), home = new(isPrivate: true);
        using var computer = new TestComputer(friend);
        using (Play play = computer.Start())
        {
            play.Until(static () => Network.ApiClient is { IsFullAccount: true });
            play.WinLevel("Level01");
            ServerChoice.SwitchTo(friend.Address).Forget();
            play.Until(() => Prefs.Text("Server") == friend.Address);
            Assert.False(Game.IsInitialized);
        }
        Environment.SetEnvironmentVariable(ServerChoice.EnvironmentVariable, friend.Address);
        computer.WinLevel(TestComputer.CreatePlayer(friend), "Level02", expectedWins: "Level01:1");
    }

    [Fact]
    public void Switching_servers_uploads_the_latest_progress_first()
    {
        using TestServer other = new(isPrivate: true), server = new();
        using TestComputer computer = new(server), second = new(server);
        int player = TestComputer.CreatePlayer(server);
        computer.WinLevel(player, "Level01");
        using (Play play = computer.Start())
        {
            play.Wait(10);
            play.WinLevel("Level02");
            Task restart = ServerChoice.SwitchTo(other.Address);
            play.Until(() => restart.IsCompleted && Game.IsInitialized);
        }
        second.WinLevel(player, "Level03", expectedWins: "Level01:1 Level02:1");
    }

    /// <summary>A hostile server can add anything to the player's save, e.g. a purchase on a friend's server or a mark no game would create.</summary>
    [Fact]
    public void Saves_from_one_server_do_no_harm_on_another()
    {
        using TestServer friend = new(), hostile = new();
        using TestComputer computer = new(hostile), forger = new(hostile), other = new(friend);
        using TestClient thief = TestClient.SignIn(friend), victim = TestClient.SignIn(friend);
        Guid map = thief.Publish(MapTests.CreatePackage(static meta => meta.PublishingPrice = 5)).MapMetadata!.FileId;
        int player = TestComputer.CreatePlayer(hostile);
        Environment.SetEnvironmentVariable(ServerChoice.EnvironmentVariable, hostile.Address);
        using (Play play = forger.Start(player))
        {
            play.Wait(10);
            Game.Data.Meta.Marks.Add("x");
            Game.Data.Inventory.CoinPurchases.Add(new() { Key = "a", Player = victim.Id, Server = friend.Address, Call = new() { SpendType = TryBuyArgs.ServerSidePurchase.Map, SpendId = $"{map}" } });
            play.WinLevel("Level01");
            play.Wait(40);
        }
        using (Play play = computer.Start(player))
        {
            play.Until(static () => CloudSaveHelper.Wins == "Level01:1", within: 30);
            play.Wait(10);
            WaitForRestart(play, ServerChoice.SwitchTo(friend.Address));
            SignIn(play, victim);
            play.Until(static () => Game.Data.Meta.LastCloudSaveTime != null, within: 60);
            Assert.Equal((victim.Id, GameCommon.CreateAccountCoinsBonus), (Game.Data.Player.LastOnlineId, EconomyManager.Inst.Get(CurrencyType.Coins).Amount));
        }
        Environment.SetEnvironmentVariable(ServerChoice.EnvironmentVariable, friend.Address);
        other.WinLevel(victim.Id, "Level02", expectedWins: "Level01:1");
    }

    /// <summary>A hostile server can return the player's save without any progress, but with all its marks.</summary>
    /// <param name="changesPlayer">Whether the server gives the player the same ID as the friend's server, and then another one, so the game sets the save aside for the first ID.</param>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Progress_erased_by_one_server_is_restored_on_another(bool changesPlayer)
    {
        using TestServer friend = new(), hostile = new();
        using TestComputer computer = new(friend), second = new(friend), forger = new(hostile);
        using TestClient visitor = TestClient.SignIn(hostile);
        int player = TestComputer.CreatePlayer(friend);
        Environment.SetEnvironmentVariable(ServerChoice.EnvironmentVariable, friend.Address);
        computer.SignIn(player, "anna@example.com");
        computer.WinLevel(player, "Level01");
        using (Play play = computer.Start())
        {
            play.Wait(10);
            if (changesPlayer)
                SendPlayer(Game.Data.Player.LatestModel!);
            WaitForRestart(play, ServerChoice.SwitchTo(hostile.Address));
            SignIn(play, visitor);
            play.Until(static () => Game.Data.Meta.LastCloudSaveTime != null, within: 60);
        }
        Environment.SetEnvironmentVariable(ServerChoice.EnvironmentVariable, hostile.Address);
        using (Play play = forger.Start(visitor.Id))
        {
            play.Until(static () => CloudSaveHelper.Wins == "Level01:1", within: 30);
            play.Wait(10);
            Game.Data.Gameplay.Levels.Clear();
            Game.Data.Meta.Marks.InsertRange(0, Game.Data.Meta.Marks.ConvertAll(static mark => $"-{mark}"));   // as if the player had chosen to replace their save with this one
            if (changesPlayer)
                EconomyManager.Inst.Add(new(CurrencyType.Gems, 1));   // the game ignores saves without any progress
            play.Wait(40);
        }
        using (Play play = computer.Start())
        {
            play.Until(static () => Game.IsInitialized && CloudSaveHelper.Wins == "", within: 30);
            play.Wait(10);
            if (changesPlayer)
            {
                SendPlayer(new() { Id = 1000 });
                Game.Inst.Restart().Forget();
                play.Wait(20);
            }
            WaitForRestart(play, ServerChoice.SwitchTo(friend.Address));
            if (changesPlayer)
                play.ChooseSave();
            play.Until(static () => CloudSaveHelper.Wins == "Level01:1", within: 60);
            play.Wait(60);
        }
        Environment.SetEnvironmentVariable(ServerChoice.EnvironmentVariable, friend.Address);
        second.WinLevel(player, "Level02", expectedWins: "Level01:1");

        void SendPlayer(PlayerModel sent) => hostile.Intercept = (call, server) =>
            call.Request.Path == $"/{ApiPaths.AccountLogin}" ? call.Response.WriteAsync(JsonConvert.SerializeObject(new { Player = sent }))
            : sent.Id == 1000 && call.Request.Path == $"/{ApiPaths.CloudSavePull}" ? call.Response.WriteAsync("{}")
            : server(call);
    }

    /// <summary>A hostile server can return the player's save with all wins, but without what they bought, and with a debt.</summary>
    [Fact]
    public void Purchases_erased_by_a_server_can_be_restored()
    {
        const string product = "skin.Gopnik";
        using var server = new TestServer();
        using TestComputer computer = new(server), forger = new(server);
        int player = TestComputer.CreatePlayer(server);
        using (Play play = computer.Start(player))
        {
            play.Wait(10);
            EconomyManager.Inst.UnlockProduct(Game.DataController.GetProductData(product)!);
            play.WinLevel("Level01");
            play.Wait(40);
        }
        using (Play play = forger.Start(player))
        {
            play.Until(static () => CloudSaveHelper.Wins == "Level01:1", within: 30);
            play.Wait(10);
            Game.Data.Inventory.Products.Clear();
            EconomyManager.Inst.Get(CurrencyType.Money).Amount = -1000;
            play.Wait(40);
        }
        using (Play play = computer.Start())
        {
            play.ChooseSave("This computer");
            play.Wait(20);
            Assert.Equal(ShopProductState.Unlocked, Game.DataController.GetProductData(product)!.State);
        }
        using (Play play = forger.Start())
            Assert.Equal(0, EconomyManager.Inst.Get(CurrencyType.Money).Amount);
    }

    /// <summary>The game keeps parts of these responses, even once the player has left the server.</summary>
    [Theory]
    [InlineData(ApiPaths.AccountLogin, """{ "Player": { "Id": 1, "Progress": { "Stats": [***] } } }""", "{},")]
    [InlineData(ApiPaths.RewardsFetch, """{ "Rewards": [{ "Id": "***", "Reward": { "RewardType": 1, "CurrencyType": 1, "Amount": 1 } }] }""", "aaaaa")]
    [InlineData("config", """{ "Achievements": "***" }""", "     ")]
    public void Servers_cannot_fill_the_players_folder(string path, string response, string filler)
    {
        using TestServer hostile = new(), friend = new();
        using var computer = new TestComputer(hostile);
        hostile.Intercept = (call, server) => call.Request.Path == $"/{path}" ? call.Response.WriteAsync(response.Replace("***", string.Concat(Enumerable.Repeat(filler, 200_000)).TrimEnd(','))) : server(call);
        Environment.SetEnvironmentVariable(ServerChoice.EnvironmentVariable, hostile.Address);
        using Play play = computer.Start(path == ApiPaths.RewardsFetch ? TestComputer.CreatePlayer(hostile) : null);
        play.AllowError("");
        play.Until(() => hostile.RequestedPaths.Contains(path));
        play.Wait(10);
        play.Wait(InboxManager.Inst.Claim([.. InboxManager.Inst.UnclaimedRewards.List], 0, static _ => default));
        WaitForRestart(play, ServerChoice.SwitchTo(friend.Address));
        play.Wait(10);
        Assert.InRange(Directory.GetFiles(computer.DataFolder, "*", SearchOption.AllDirectories).Max(static file => new FileInfo(file).Length), 0, 1 << 19);
    }

    static void SignIn(Play play, TestClient player)
    {
        play.Until(static () => Network.ApiClient is { IsLoggedIn.Value: true });   // as a guest
        Prefs.Set("JwtToken", player.Headers.Authorization!.Parameter!);
        Prefs.Set("JwtExpiration", "2100-01-01T00:00:00Z");
        WaitForRestart(play, Game.Inst.Restart());
    }

    static void WaitForRestart(Play play, Task restart) => play.Until(() => restart.IsCompleted && Game.IsInitialized);
}

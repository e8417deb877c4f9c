using System.Collections.Concurrent;
using Microsoft.AspNetCore.Http;
using Mirevale.Core.Storage;
using Mirevale.Economy;
using Mirevale.Menus.Settings;
using Mirevale.Online;
using Mirevale.Online.Connection;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Online.Connection;

public class ServerSwitchTests
{
    [Theory]
    [InlineData("mirevale_Server=http://192.168.0.5:5001 ./play", "https://192.168.0.5:5001", "http://192.168.0.5:5001")]
    [InlineData(" play.example ", "https://play.example", "http://play.example:5001")]
    [InlineData("play.example:80/games/", "https://play.example/games", "http://play.example:5001/games")]
    [InlineData("https://play.example", "https://play.example")]
    [InlineData("http://Known.example", "https://known.example")]
    [InlineData("known.example:7000", "https://known.example:7000")]
    [InlineData("http://me:secret@play.example/?a=b", "https://play.example", "http://play.example")]
    [InlineData("[fe80::1]", "https://[fe80::1]", "http://[fe80::1]:5001")]
    [InlineData("http://play.example:7000/games/join/2", "https://play.example:7000/games", "http://play.example:7000/games")]
    [InlineData("ftp://play.example")]
    [InlineData("no server!")]
    [InlineData("")]
    public void HTTPS_is_tried_first_and_required_if_it_has_worked_before(string typed, params string[] expectedAddresses)
    {
        using var folder = new TemporaryDataFolder();
        Prefs.Set(ServerSearch.HttpsHostsKey, "known.example");
        Assert.Equal(expectedAddresses, ServerSearch.GetCandidates(typed));
    }

    [Fact]
    public void Returning_to_the_own_server_restores_the_session()
    {
        using var folder = new TemporaryDataFolder();
        using var friend = new TestServer();
        using var home = new TestServer(isPrivate: true);
        ConcurrentQueue<string> friendTokens = [], homeTokens = [];
        (friend.Intercept, home.Intercept) = (RecordTokens(friendTokens), RecordTokens(homeTokens));
        using Play play = Play.Start(new StartOptions { DataFolder = Files.Data, DeveloperMode = true, Date = TimeProvider.System.GetUtcNow().UtcDateTime });   // otherwise, the tokens would have expired
        play.Until(() => Network.ApiClient is { IsFullAccount: true });
        (int player, string secret) = (Game.Data.Player.LastOnlineId, DeviceSecret.Get());

        GoTo($"mirevale_Server={friend.Address} ./play", "10 coins");
        Assert.Equal((PlayerModel.GuestId, 0), (Game.Data.Player.LastOnlineId, EconomyManager.Inst.Get(CurrencyType.Coins).Amount));
        Assert.NotEqual(secret, DeviceSecret.Get());
        GoTo(home.Address, "with you");
        Assert.Equal((player, secret, 10), (Game.Data.Player.LastOnlineId, DeviceSecret.Get(), EconomyManager.Inst.Get(CurrencyType.Coins).Amount));
        Assert.Single(home.RequestedPaths, ApiPaths.AuthGuest);
        Assert.NotEmpty(homeTokens);
        Assert.Empty(homeTokens.Intersect(friendTokens));

        void GoTo(string line, string expectedMessage)
        {
            ScreenManager.inst.Create(new SettingsScreenData { OpensAccountTab = true });
            play.Wait(0.5);
            play.Tap(ServerChoice.Title);
            play.Wait(0.5);
            play.Type(line);
            play.Hold(Key.Enter, 0.1);
            play.Wait(0.5);
            Assert.Contains(expectedMessage, Scenes.First<MessageScreen>()!.MessageText.Text);
            Game root = Game.Inst;
            play.Tap("Switch", within: 1);
            play.Until(() => Game.Inst != root && Network.ApiClient is { IsLoggedIn.Value: true });
        }
    }

    /// <summary>Records all tokens a server receives.</summary>
    static Func<HttpContext, RequestDelegate, Task> RecordTokens(ConcurrentQueue<string> tokens) => (call, server) =>
    {
        if ($"{call.Request.Headers.Authorization}" is { Length: > 0 } token)
            tokens.Enqueue(token);
        return server(call);
    };
}

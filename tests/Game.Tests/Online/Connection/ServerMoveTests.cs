using System.Collections.Concurrent;
using Microsoft.AspNetCore.Http;
using Mirevale.Core.Storage;
using Mirevale.Economy;
using Mirevale.Menus.Settings;
using Mirevale.Online;
using Mirevale.Online.Connection;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Online.Connection;

public class ServerMoveTests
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
    public void An_address_is_tried_by_https_first_and_by_nothing_else_where_that_has_worked(string typed, params string[] tried)
    {
        using var folder = new PlayerFolder();
        Prefs.Set(ServerSearch.HttpsHostsKey, "known.example");
        Assert.Equal(tried, ServerSearch.GetCandidates(typed));
    }

    [Fact]
    public void A_player_goes_to_a_friend_and_finds_all_as_it_was_when_he_comes_home()
    {
        using var folder = new PlayerFolder();
        using var friend = new TestServer();
        using var home = new TestServer(isPrivate: true);
        ConcurrentQueue<string> heardByFriend = [], heardAtHome = [];
        (friend.Trouble, home.Trouble) = (Hear(heardByFriend), Hear(heardAtHome));
        using Play play = Play.Start(new StartOptions { Data = Files.Data, DeveloperMode = true, Date = TimeProvider.System.GetUtcNow().UtcDateTime });   // tokens expire
        play.Until(() => Network.ApiClient is { IsFullAccount: true });
        (int player, string secret) = (Game.Data.Player.LastOnlineId, DeviceSecret.Get());

        GoTo($"mirevale_Server={friend.Address} ./play", "10 coins");
        Assert.Equal((PlayerModel.GuestId, 0), (Game.Data.Player.LastOnlineId, EconomyManager.Inst.Get(CurrencyType.Coins).Amount));
        Assert.NotEqual(secret, DeviceSecret.Get());
        GoTo(home.Address, "come with you");
        Assert.Equal((player, secret, 10), (Game.Data.Player.LastOnlineId, DeviceSecret.Get(), EconomyManager.Inst.Get(CurrencyType.Coins).Amount));
        Assert.Single(home.Calls, ApiPaths.AuthGuest);
        Assert.NotEmpty(heardAtHome);
        Assert.Empty(heardAtHome.Intersect(heardByFriend));

        void GoTo(string line, string told)
        {
            ScreenManager.inst.Create(new SettingsScreenData { IsAccount = true });
            play.Wait(0.5);
            play.Tap(ServerChoice.Title);
            play.Wait(0.5);
            play.Type(line);
            play.Hold(Key.Enter, 0.1);
            play.Wait(0.5);
            Assert.Contains(told, Scenes.First<MessageScreen>()!.MessageText.Text);
            Game root = Game.Inst;
            play.Tap("Go there", within: 1);
            play.Until(() => Game.Inst != root && Network.ApiClient is { IsLoggedIn.Value: true });
        }
    }

    /// <summary>Keeps the tokens that a server was sent.</summary>
    static Func<HttpContext, RequestDelegate, Task> Hear(ConcurrentQueue<string> tokens) => (call, server) =>
    {
        if ($"{call.Request.Headers.Authorization}" is { Length: > 0 } token)
            tokens.Enqueue(token);
        return server(call);
    };
}

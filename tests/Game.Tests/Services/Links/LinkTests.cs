using Dapper;
using Microsoft.AspNetCore.Http;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.DependencyInjection;
using Mirevale.Online;
using Mirevale.Online.Connection;
using Mirevale.Online.SignIn;
using Mirevale.Server.Core;
using Mirevale.Services.Links;
using Mirevale.Tests.Online;
using Mirevale.Tests.Online.CloudSaves;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Text;
using Newtonsoft.Json.Linq;

namespace Mirevale.Tests.Services.Links;

public class LinkTests
{
    [Theory]
    [InlineData("http://play.example:5001/map/1Z", "http://play.example:5001", "map", 71)]
    [InlineData("https://play.example/map/1z/", "https://play.example", "map", 71)]
    [InlineData("https://play.example/games/join/A?x=1", "https://play.example/games", "join", 10)]
    [InlineData("https://me:secret@play.example/player/A", "https://play.example", "player", 10)]
    [InlineData("https://play.example/map")]
    [InlineData("https://play.example/map/1/extra")]
    [InlineData("https://play.example/news/1")]
    public void Links_to_the_server_are_parsed(string text, string? server = null, string kind = "", int id = 0) =>
        Assert.Equal(server == null ? null : new(server, kind, id), ServerLink.Parse(text));

    [Theory]
    [InlineData("map/1")]
    [InlineData("https://play.example/map/1-2")]
    [InlineData("https://play.example/player/0")]
    [InlineData("https://play.example/player/1Z141Z5")]
    [InlineData("https://play.example/player/ZZZZZZZZZZZZZZZZZZZZ")]
    public void Invalid_links_throw_exceptions(string text) => Assert.ThrowsAny<Exception>(() => ServerLink.Parse(text));

    [Fact]
    public void Pasted_invitations_lead_to_the_friends_server()
    {
        using var folder = new TemporaryDataFolder();
        using var friend = new TestServer();
        using var home = new TestServer(isPrivate: true);
        using Play play = Play.Start();
        play.Until(() => Network.ApiClient is { IsFullAccount: true });

        Paste("Buy milk");
        Assert.False(ScreenManager.inst.IsSceneCovered);
        UIContainer dialog = MessageScreen.YesNo("Sure?", "It waits for the answer.", static _ => { });
        Paste($"Come and play with me!\n{friend.Address}/join/a");
        dialog.Hide();
        play.Wait(1);
        play.Hold(Key.Escape, 0.1);
        play.Wait(0.5);
        Assert.False(ScreenManager.inst.IsSceneCovered);   // the player stays on their own server
        Paste($"{friend.Address}/join/a");
        play.Wait(1);
        Game root = Game.Inst;
        play.Hold(Key.Enter, 0.1);
        play.Until(() => Game.Inst != root && Scenes.First<LoginScreen>() is { IsShown: true });
        Assert.Equal((friend.Address, "A"), (ServerChoice.Name, Prefs.Text(InstallReferrer.Key)));

        void Paste(string text)
        {
            App.Clipboard = text;
            play.Press(Key.LeftControl);
            play.Hold(Key.V, 0.1);
            play.Release(Key.LeftControl);
            play.Wait(0.5);
        }
    }

    [Fact]
    public void Links_opened_during_a_level_wait_for_the_menu()
    {
        using Play play = Play.Start("Level01");
        play.Until(static () => Game.gameMode is { IsRunning: true });
        App.OpenRequests.Add("http://play.example:5001/map/1Z");
        play.Wait(0.5);
        var texts = new List<Label>();
        Scenes.All(texts);
        Assert.Single(texts, static text => text.Text == MFormat.Localize("Link.Later"));
    }

    [Fact]
    public void New_players_can_accept_invitations_after_choosing_a_name()
    {
        using var server = new TestServer();
        using var computer = new TestComputer(server);
        int friend = TestComputer.CreatePlayer(server);
        using Play play = computer.Start(TestComputer.CreatePlayer(server));
        play.Until(static () => Network.ApiClient is { IsFullAccount: true });
        using (SqliteConnection db = server.Services.GetRequiredService<Database>().Open())
            db.Execute("UPDATE players SET created = @now", new { now = new DateTimeOffset(Clock.UtcNow).ToUnixTimeMilliseconds() });
        App.OpenRequests.Add($"{server.Address}/join/{SharedUtils.EncodeIdToBase36(friend)}");
        play.Until(static () => Scenes.First<EnterReferrerScreen>() is { IsShown: true, Field.State.Value: ValidatedField.Status.Ok });
        Scenes.First<EnterReferrerScreen>()!.ReferrerAccount.Container.Button.Click();
        play.Wait(1);
        Assert.False(Input.IsTyping);   // in the field behind the friend's profile
    }

    [Fact]
    public void Referral_codes_are_found_in_the_clipboard_or_by_a_service()
    {
        using var server = new TestServer();
        using Play play = Play.Start();
        (string clipboard, string code)[] cases = [("REF_CODE=", ""), ("REF_CODE=AB 12", ""), ("My REF_CODE=AB12", ""), ("ref_code=ab12", "AB12"), ("anything", "AB12")];
        foreach ((string clipboard, string code) in cases)
        {
            App.Clipboard = clipboard;
            Assert.Equal(code, Find());
        }

        (App.Clipboard, string sent) = ("", "");
        Prefs.Delete(InstallReferrer.Key);
        Game.Config<ServerRemoteConfig>().ReferrerUrl = server.Address;
        server.Intercept = async (call, next) =>
        {
            if (call.Request.Path != "/referrer/check")
            {
                await next(call);
                return;
            }
            sent = await new StreamReader(call.Request.Body).ReadToEndAsync();
            await call.Response.WriteAsync("{\"ReferrerCode\":\"CD34\"}");
        };
        Assert.Equal("CD34", Find());
        Assert.Equal(["platform", "lang", "screenWidth", "screenHeight", "hardwareConcurrency", "memoryGb"], JObject.Parse(sent).Properties().Select(property => property.Name));
        Assert.Equal([2, 8, 1], new long[] { 3800, 8192, 900 }.Select(ReferrerCheckPayload.SystemMemoryPowerOfTwoGB));

        string? Find()
        {
            string? code = null;
            InstallReferrer.TryGetReferrerParam().ContinueWith(found => code = found.Result, TaskContinuationOptions.ExecuteSynchronously);
            play.Until(() => code != null);
            return code;
        }
    }
}

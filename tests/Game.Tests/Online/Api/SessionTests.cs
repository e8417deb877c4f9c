using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Connection;
using Mirevale.Online.Profiles;
using Mirevale.Online.SignIn;
using Mirevale.Ui.Screens;
using Mirevale.Ui.Screens.Notifications;
using Mirevale.Ui.Text;
using Mirevale.Workshop.Browser;

namespace Mirevale.Tests.Online.Api;

public class SessionTests
{
    static Client Client => Network.ApiClient!;

    [Theory]
    [InlineData("en", "You've been signed out")]
    [InlineData("de", "Du wurdest abgemeldet")]
    public void Expired_sessions_are_announced_and_renewed_once(string language, string title)
    {
        using var server = new TestServer();
        using Play play = Start(language);
        EndSession(server);
        play.AllowError("OnTokenExpiredAsync!");
        Task<Response<PlayerDataResponse>[]> calls = Task.WhenAll(Enumerable.Range(0, 5).Select(static _ => Client.GetPlayerData(new())));
        play.Wait(1);
        Assert.Equal((false, false), (calls.IsCompleted, Client.IsLoggedIn.Value));
        Assert.Equal([title], Dialogs());

        play.Tap(MFormat.Localize("OK"));
        Assert.All(play.WaitForResult(calls), static response => Assert.True(response.ResponseSuccess));
        play.Wait(1);
        Assert.True(Client.IsLoggedIn.Value);
        Assert.Empty(Dialogs());
        Assert.Single(server.RequestedPaths, ApiPaths.AuthGuest);
    }

    [Fact]
    public void Sessions_that_expire_during_a_level_are_renewed_in_the_menu()
    {
        using var server = new TestServer();
        using Play play = Start("en");
        Game.LoadLevel("Level01").Forget();
        play.Until(static () => Game.gameMode is { IsRunning: true } && Game.CurrentSceneName == "Level01");
        EndSession(server);
        play.AllowError("OnTokenExpiredAsync!");
        Assert.False(play.WaitForResult(Client.GetPlayerData(new())).ResponseSuccess);
        Assert.Empty(Dialogs());
        Assert.Null(Scenes.First<UINotification>());

        Game.LoadMenu().Forget();
        play.Until(static () => Game.IsMenu && Client.IsLoggedIn.Value);
        Assert.Empty(Dialogs());
    }

    [Fact]
    public void Signed_out_players_can_sign_in_but_are_not_asked_to()
    {
        using var server = new TestServer();
        using Play play = Start("en");
        Game.Data.Player.LastOnlineId = 7;
        Client.IsLoggedIn.Value = false;
        Client.ClearJwt();
        Assert.Equal("Sign in", Scenes.First<AccountPanelController>()!.Container.PlayerNameController.Container.PlayerIdText!.Text);

        ScreenManager.inst.Create(new MapBrowserScreenData());
        play.Wait(3);
        Assert.Empty(Dialogs());
        var labels = new List<Label>();
        Scenes.All(labels);
        Assert.Contains(labels, static label => label.Text == MFormat.Localize("Account.SignInAnew"));

        for (int i = 0; i < 3; i++)
            App.OpenRequests.Add(SharedUtils.GetMapUrl(server.Address, 1));   // the player clicks again because nothing seems to happen
        play.Until(static () => Scenes.First<LoginScreen>() is { IsShown: true });
        Assert.Equal(MFormat.Localize("SignIn.Again"), Scenes.First<LoginScreen>()!.GetAccessText.Text);
        play.Hold(Key.Escape, 0.1);
        play.Wait(2);
        Assert.Null(Scenes.First<LoginScreen>());
    }

    [Fact]
    public void Menu_logs_in_whenever_the_server_becomes_available()
    {
        using var log = new EngineLogRecorder();
        using var server = new TestServer();
        bool isAvailable = false;
        server.Intercept = (call, next) =>
        {
            if (isAvailable)
                return next(call);
            call.Abort();
            return Task.CompletedTask;
        };
        using Play play = Play.Start();
        play.Wait(7);
        Assert.Equal(["health"], server.RequestedPaths.Distinct());

        isAvailable = true;
        play.Until(static () => Client.IsLoggedIn.Value, within: 3);
        play.Until(() => server.RequestedPaths.Count(static call => call == "config") == 3);   // the number of configs the game needs

        isAvailable = false;
        play.Until(static () => !InternetChecker.Inst.IsConnected.Value, within: 21);
        Client.IsLoggedIn.Value = false;
        play.Wait(7);
        isAvailable = true;
        play.Until(static () => Client.IsLoggedIn.Value, within: 3);
        Assert.Equal(["unreachable", "reachable again"], log.Infos.Where(static line => line.Contains("The server is ")).Select(static line => line.Split("The server is ")[1].Split('.')[0]));
        Assert.Empty(log.Errors);
    }

    [Fact]
    public void Late_responses_do_not_affect_the_next_game()
    {
        using var server = new TestServer();
        using Play play = Start("en");
        Client.ClearJwt();
        Client.IsLoggedIn.Value = false;
        Task login = Client.TryToLogin("", needsFullAccount: false);
        Client.OnBeforeGameReset();
        play.Wait(1);
        Assert.Equal((false, false), (login.IsCompleted, new ApiClient(server.Address).JwtHasToken));
    }

    /// <summary>Starts the game and waits until the player is logged in as a guest.</summary>
    static Play Start(string language)
    {
        Play play = Play.Start();
        Game.Localization.SetLanguage(language);
        play.Until(static () => Client.IsLoggedIn.Value);
        return play;
    }

    /// <summary>Rejects the current token until the game requests a new one.</summary>
    static void EndSession(TestServer server)
    {
        server.RequestedPaths.Clear();
        bool isExpired = true;
        server.Intercept = (call, next) =>
        {
            if (call.Request.Path == "/" + ApiPaths.AuthGuest)
                isExpired = false;
            if (!isExpired || call.Request.Headers.Authorization.Count == 0)
                return next(call);
            call.Response.StatusCode = 401;
            return Task.CompletedTask;
        };
    }

    static IEnumerable<string> Dialogs()
    {
        var dialogs = new List<MessageScreen>();
        Scenes.All(dialogs);
        return dialogs.Select(static dialog => dialog.TitleText.Text);
    }
}

using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.SignIn;

namespace Mirevale.Tests.Online.Api;

public class LoginTests
{
    const string Guest = ApiPaths.AuthGuest, Profile = ApiPaths.AccountLogin;

    static Client Client => Network.ApiClient!;

    /// <param name="last">Who he was the last time.</param>
    /// <param name="calls">None if he is asked to sign in.</param>
    [Theory]
    [InlineData(true, 7, false, Profile)]
    [InlineData(true, 7, true, Profile)]
    [InlineData(true, PlayerModel.GuestId, false, Profile)]
    [InlineData(true, PlayerModel.GuestId, true)]
    [InlineData(false, 7, false)]
    [InlineData(false, PlayerModel.GuestId, false, Guest, Profile)]
    [InlineData(false, PlayerModel.GuestId, true)]
    [InlineData(false, 0, false, Guest, Profile)]
    public void A_login_begins_with_what_is_known(bool hasToken, int last, bool needsFullAccount, params string[] calls)
    {
        using var server = new TestServer();
        using Play play = Play.Start();
        play.Until(static () => Client.IsLoggedIn.Value);
        server.Calls.Clear();
        Client.IsLoggedIn.Value = false;
        Game.Data.Player.LastOnlineId = last;
        if (!hasToken)
            Client.ClearJwt();
        Client.TryToLogin("", needsFullAccount).Forget();
        play.Wait(1);
        Assert.Equal(calls, server.Calls.Except(["config"]));
        Assert.Equal((calls.Length > 0, calls.Length == 0), (Client.IsLoggedIn.Value, Scenes.First<LoginScreen>().Exists()));
    }
}

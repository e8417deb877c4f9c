using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.SignIn;

namespace Mirevale.Tests.Online.Api;

public class LoginTests
{
    const string Guest = ApiPaths.AuthGuest, Profile = ApiPaths.AccountLogin;

    static Client Client => Network.ApiClient!;

    /// <param name="lastPlayerId">The ID of the last player who was signed in.</param>
    /// <param name="expectedCalls">The calls the game should make. Empty if it asks the player to sign in instead.</param>
    [Theory]
    [InlineData(true, 7, false, Profile)]
    [InlineData(true, 7, true, Profile)]
    [InlineData(true, PlayerModel.GuestId, false, Profile)]
    [InlineData(true, PlayerModel.GuestId, true)]
    [InlineData(false, 7, false)]
    [InlineData(false, PlayerModel.GuestId, false, Guest, Profile)]
    [InlineData(false, PlayerModel.GuestId, true)]
    [InlineData(false, 0, false, Guest, Profile)]
    public void Login_uses_what_is_known_about_the_player(bool hasToken, int lastPlayerId, bool needsFullAccount, params string[] expectedCalls)
    {
        using var server = new TestServer();
        using Play play = Play.Start();
        play.Until(static () => Client.IsLoggedIn.Value);
        server.RequestedPaths.Clear();
        Client.IsLoggedIn.Value = false;
        Game.Data.Player.LastOnlineId = lastPlayerId;
        if (!hasToken)
            Client.ClearJwt();
        Client.TryToLogin("", needsFullAccount).Forget();
        play.Wait(1);
        Assert.Equal(expectedCalls, server.RequestedPaths.Except(["config"]));
        Assert.Equal((expectedCalls.Length > 0, expectedCalls.Length == 0), (Client.IsLoggedIn.Value, Scenes.First<LoginScreen>().Exists()));
    }
}

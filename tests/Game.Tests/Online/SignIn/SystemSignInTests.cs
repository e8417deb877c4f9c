using Mirevale.Online.SignIn;
using Mirevale.Services.Accounts;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Online.SignIn;

/// <summary>Tests sign-in services that are only available on phones.</summary>
public class SystemSignInTests
{
    /// <param name="isOver">Whether the screen closes instead of returning to the list of providers.</param>
    [Theory]
    [InlineData(AuthProviders.Apple, "", 1, true)]
    [InlineData(AuthProviders.Apple, "a token that the server doesn't know", 1, true)]
    [InlineData(AuthProviders.GooglePlay, "", 1, false)]
    [InlineData(AuthProviders.GooglePlay, "no answer", 11, false)]
    public void Every_attempt_to_sign_in_ends(string provider, string token, double seconds, bool isOver)
    {
        using var server = new TestServer();
        using Play play = Menu.Open();
        play.AllowError("SignIn");
        play.AllowError("Sign In");
        play.AllowError("LoginController");
        Assert.DoesNotContain(provider, GetProviders(play));
        Game.Inst.Platform.SignIn = new Phone(token);
        try
        {
            Assert.Equal(["AuthProvider.email", "AuthProvider.google_play", "AuthProvider.apple", "AuthProvider.password"], GetProviders(play));
            int resultCount = 0;
            ScreenManager.inst.Create(new LoginScreenData { LoginEvent = login => resultCount += login.ResponseSuccess ? 100 : 1 });
            play.Wait(0.5);
            play.Tap("AuthProvider." + provider);
            play.Wait(seconds);
            Assert.Equal(isOver ? 1 : 0, resultCount);
            Assert.Equal(isOver, Scenes.First<LoginScreen>() == null);
        }
        finally
        {
            Game.Inst.Platform.SignIn = new NoSystemSignIn();
        }
    }

    [Fact]
    public void Apple_sign_in_fails_immediately_on_desktops()
    {
        using Play play = Menu.Open();
        play.AllowError("Apple Sign In");
        int failures = 0;
        void Count(string error) => failures++;
        AppleSignIn.OnSignInFailed += Count;
        AppleSignIn.SignIn();
        AppleSignIn.OnSignInFailed -= Count;
        Assert.Equal(1, failures);
    }

    static List<string> GetProviders(Play play)
    {
        var screen = (LoginScreen)ScreenManager.inst.Create(new LoginScreenData())!;
        play.Wait(0.3);
        List<string> names = [.. screen.AuthProviderButtonsContainer.Children.Select(static button => button.Name)];
        screen.Hide();
        play.Wait(0.5);
        return names;
    }

    sealed class Phone(string token) : ISystemSignIn
    {
        public bool IsAvailable(string provider) => true;

        public void SignInWithApple() => AppleSignIn.TokenReceived(token);

        public void SignInWithPlayGames(Action<SignInStatus> callback)
        {
            if (token == "")
                callback(SignInStatus.Canceled);
        }

        public void RequestServerSideAccess(bool forceRefreshToken, Action<string> callback) => callback(token);
    }
}

using Mirevale.Online.SignIn;
using Mirevale.Services.Accounts;
using Mirevale.Tests.Ui.Screens;
using Mirevale.Ui.Screens;

namespace Mirevale.Tests.Online.SignIn;

/// <summary>The accounts of phones, which a desktop doesn't have.</summary>
public class SystemSignInTests
{
    /// <param name="isOver">The sign-in ends, rather than going back to the list.</param>
    [Theory]
    [InlineData(AuthProviders.Apple, "", 1, true)]
    [InlineData(AuthProviders.Apple, "a token that the server doesn't know", 1, true)]
    [InlineData(AuthProviders.GooglePlay, "", 1, false)]
    [InlineData(AuthProviders.GooglePlay, "no answer", 11, false)]
    public void However_it_ends_nobody_waits_for_ever(string provider, string answer, double seconds, bool isOver)
    {
        using var server = new TestServer();
        using Play play = Menu.Open();
        play.AllowError("SignIn");
        play.AllowError("Sign In");
        play.AllowError("LoginController");
        Assert.DoesNotContain(provider, Offered(play));
        Game.Inst.Platform.SignIn = new Phone(answer);
        try
        {
            Assert.Equal(["AuthProvider.email", "AuthProvider.google_play", "AuthProvider.apple", "AuthProvider.password"], Offered(play));
            int ends = 0;
            ScreenManager.inst.Create(new LoginScreenData { LoginEvent = login => ends += login.ResponseSuccess ? 100 : 1 });
            play.Wait(0.5);
            play.Tap("AuthProvider." + provider);
            play.Wait(seconds);
            Assert.Equal(isOver ? 1 : 0, ends);
            Assert.Equal(isOver, Scenes.First<LoginScreen>() == null);
        }
        finally
        {
            Game.Inst.Platform.SignIn = new NoSystemSignIn();
        }
    }

    [Fact]
    public void On_a_desktop_apples_fails_at_once()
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

    static List<string> Offered(Play play)
    {
        var screen = (LoginScreen)ScreenManager.inst.Create(new LoginScreenData())!;
        play.Wait(0.3);
        List<string> names = [.. screen.AuthProviderButtonsContainer.Children.Select(static button => button.Name)];
        screen.Hide();
        play.Wait(0.5);
        return names;
    }

    sealed class Phone(string answer) : ISystemSignIn
    {
        public bool IsAvailable(string provider) => true;

        public void SignInWithApple() => AppleSignIn.TokenReceived(answer);

        public void SignInWithPlayGames(Action<SignInStatus> callback)
        {
            if (answer == "")
                callback(SignInStatus.Canceled);
        }

        public void RequestServerSideAccess(bool forceRefreshToken, Action<string> callback) => callback(answer);
    }
}

namespace Mirevale.Services.Accounts;

/// <summary>Reports that players can't sign in with their device's account. Used on desktops.</summary>
public class NoSystemSignIn : ISystemSignIn
{
    public bool IsAvailable(string provider) => false;

    public void SignInWithApple() => AppleSignIn.SignInFailed("Apple Sign In is only supported on iOS device.");

    public void SignInWithPlayGames(Action<SignInStatus> callback) => callback(SignInStatus.InternalError);

    public void RequestServerSideAccess(bool forceRefreshToken, Action<string> callback) => callback("");
}

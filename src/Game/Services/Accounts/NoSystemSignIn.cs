namespace Mirevale.Services.Accounts;

/// <summary>Used on desktops, which don't offer this kind of sign-in.</summary>
public class NoSystemSignIn : ISystemSignIn
{
    public bool IsAvailable(string provider) => false;

    public void SignInWithApple() => AppleSignIn.SignInFailed("Apple Sign In is only supported on iOS device.");

    public void SignInWithPlayGames(Action<SignInStatus> callback) => callback(SignInStatus.InternalError);

    public void RequestServerSideAccess(bool forceRefreshToken, Action<string> callback) => callback("");
}

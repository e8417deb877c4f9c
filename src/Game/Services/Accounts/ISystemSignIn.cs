namespace Mirevale.Services.Accounts;

/// <summary>Signs the player in with the account that he has in his system. Its answers may come on any thread.</summary>
public interface ISystemSignIn
{
    /// <param name="provider">One of <see cref="AuthProviders"/>.</param>
    bool IsAvailable(string provider);

    /// <summary>Answers by <see cref="AppleSignIn.TokenReceived"/> or <see cref="AppleSignIn.SignInFailed"/>.</summary>
    void SignInWithApple();

    void SignInWithPlayGames(Action<SignInStatus> callback);

    /// <summary>A code by which the server can ask there who he is.</summary>
    void RequestServerSideAccess(bool forceRefreshToken, Action<string> callback);
}

namespace Mirevale.Services.Accounts;

/// <summary>Signs players in with their device's account. Callbacks may arrive on any thread.</summary>
public interface ISystemSignIn
{
    /// <param name="provider">One of <see cref="AuthProviders"/>.</param>
    bool IsAvailable(string provider);

    /// <summary>Reports the result to <see cref="AppleSignIn.TokenReceived"/> or <see cref="AppleSignIn.SignInFailed"/>.</summary>
    void SignInWithApple();

    void SignInWithPlayGames(Action<SignInStatus> callback);

    /// <summary>Requests a code the server can use to verify the player's identity.</summary>
    void RequestServerSideAccess(bool forceRefreshToken, Action<string> callback);
}

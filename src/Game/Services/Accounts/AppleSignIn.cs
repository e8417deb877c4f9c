namespace Mirevale.Services.Accounts;

/// <summary>Signs players in with Apple. Each attempt raises one of the two events, depending on whether it succeeded.</summary>
public static class AppleSignIn
{
    static readonly EngineLogger _log = new("AppleSignIn");

    /// <summary>Raised with the token that identifies the player to the server.</summary>
    public static event Action<string>? OnSignInSuccess;

    public static event Action<string>? OnSignInFailed;

    public static void SignIn() => Game.Inst.Platform.SignIn.SignInWithApple();

    public static void TokenReceived(string token)
    {
        _log.Info("Apple Sign In succeeded.");
        OnSignInSuccess?.Invoke(token);
    }

    public static void SignInFailed(string error)
    {
        _log.Error($"Apple Sign In Failed: {error}");
        OnSignInFailed?.Invoke(error);
    }
}

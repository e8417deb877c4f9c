namespace Mirevale.Online.Api;

/// <summary>Options for an API call.</summary>
public record RequestArgs
{
    /// <summary>The size limit for responses the game saves: sessions, the player's account, and the IDs of claimed rewards. They're loaded at every start, even on other servers.</summary>
    const int MaxSavedBytes = 1 << 16;   // 64 KB

    public int RetryCount { get; init; } = 2;   // including the first attempt
    public int TimeoutSeconds { get; init; } = 5;   // for each attempt

    public bool AuthorizeWithJwt { get; init; } = true;
    public bool AuthorizeWithAdminKey { get; init; }

    /// <summary>The maximum size of the response, or null for the default.</summary>
    public long? MaxBytes { get; init; }

    /// <summary>Lets the server recognise repeated requests, so it only executes them once. A request that is retried after a restart must keep its key.</summary>
    public string IdempotencyKey { get; init; } = Guid.NewGuid().ToString();

    /// <summary>Whether to notify the player if all attempts fail. Turn this off if the player isn't waiting for the response.</summary>
    public bool ShouldNotifyPlayer { get; init; } = true;

    public bool ShouldLogToAnalytics { get; init; } = true;

    public static RequestArgs Once => new() { RetryCount = 1 };

    /// <summary>For requests without a session, e.g. signing in.</summary>
    public static RequestArgs SigningIn => new() { RetryCount = 1, AuthorizeWithJwt = false, MaxBytes = MaxSavedBytes };

    /// <summary>For responses the game saves.</summary>
    public static RequestArgs Saving => new() { MaxBytes = MaxSavedBytes };
}

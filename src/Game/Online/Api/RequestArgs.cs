namespace Mirevale.Online.Api;

/// <summary>Options for an API call.</summary>
public record RequestArgs
{
    public int RetryCount { get; init; } = 2;   // including the first attempt
    public int TimeoutSeconds { get; init; } = 5;   // for each attempt

    public bool AuthorizeWithJwt { get; init; } = true;
    public bool AuthorizeWithAdminKey { get; init; }

    /// <summary>Identifies repeated requests, so that the server only executes them once. A request that is repeated after a restart must keep its key.</summary>
    public string IdempotencyKey { get; init; } = Guid.NewGuid().ToString();

    /// <summary>Whether to notify the player if all attempts fail. Only useful if they are waiting for the response.</summary>
    public bool ShouldNotifyPlayer { get; init; } = true;

    public bool ShouldLogToAnalytics { get; init; } = true;

    public static RequestArgs Once => new() { RetryCount = 1 };

    /// <summary>For requests without a session.</summary>
    public static RequestArgs SigningIn => new() { RetryCount = 1, AuthorizeWithJwt = false };
}

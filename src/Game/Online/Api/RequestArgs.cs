namespace Mirevale.Online.Api;

/// <summary>How one call differs from others.</summary>
public record RequestArgs
{
    /// <summary>Attempts, with the first.</summary>
    public int RetryCount { get; init; } = 2;

    /// <summary>For each attempt.</summary>
    public int TimeoutSeconds { get; init; } = 5;

    public bool AuthorizeWithJwt { get; init; } = true;
    public bool AuthorizeWithAdminKey { get; init; }

    /// <summary>By which the server knows a call that comes again: it changes nothing twice. A call that must outlive the game brings its own.</summary>
    public string IdempotencyKey { get; init; } = Guid.NewGuid().ToString();

    /// <summary>Whether the player reads a notice when the last attempt fails. Not if he hasn't asked for anything.</summary>
    public bool ShouldNotifyPlayer { get; init; } = true;

    /// <summary>Whether failed attempts are counted by the statistics of the game's makers.</summary>
    public bool ShouldLogToAnalytics { get; init; } = true;

    public static RequestArgs Once => new() { RetryCount = 1 };

    /// <summary>For who has no session yet.</summary>
    public static RequestArgs SigningIn => new() { RetryCount = 1, AuthorizeWithJwt = false };
}

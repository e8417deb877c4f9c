using System.Threading.RateLimiting;

namespace Mirevale.Server.Core;

/// <summary>Limits how many calls each player can make. Guests are told apart by IP address.</summary>
static class RateLimits
{
    /// <summary>The limits for each player. Opening a menu takes a dozen calls, and nobody needs ten calls a second for long.</summary>
    const int BurstSize = 100, CallsPerSecond = 10;

    /// <summary>The policy for uploads, which take up disk space until they end.</summary>
    public const string Uploads = "Uploads";

    const int MaxConcurrentUploads = 4, MaxWaitingUploads = 100;   // enough for many players behind one address

    public static PartitionedRateLimiter<HttpContext> CreateLimiter() => PartitionedRateLimiter.Create<HttpContext, string>(static http =>
        RateLimitPartition.GetTokenBucketLimiter(GetCallerKey(http), static _ => new()
        {
            TokenLimit = BurstSize,
            TokensPerPeriod = CallsPerSecond,
            ReplenishmentPeriod = TimeSpan.FromSeconds(1),
        }));

    public static RateLimitPartition<string> GetUploadLimiter(HttpContext http) =>
        RateLimitPartition.GetConcurrencyLimiter(GetCallerKey(http), static _ => new() { PermitLimit = MaxConcurrentUploads, QueueLimit = MaxWaitingUploads });

    static string GetCallerKey(HttpContext http) => http.User.GetPlayerId() is var player and > PlayerModel.GuestId ? $"{player}" : $"{http.Connection.RemoteIpAddress}";
}

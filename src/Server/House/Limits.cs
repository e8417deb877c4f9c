using System.Threading.RateLimiting;

namespace Mirevale.Server.House;

/// <summary>Nobody can keep the server busy for himself. Guests count by the address from which they call.</summary>
static class Limits
{
    /// <summary>A menu opens with a dozen calls, and nobody needs ten a second for long.</summary>
    const int AtOnce = 100, PerSecond = 10;

    public static PartitionedRateLimiter<HttpContext> PerPlayer() => PartitionedRateLimiter.Create<HttpContext, string>(static http =>
        RateLimitPartition.GetTokenBucketLimiter(Who(http), static _ => new()
        {
            TokenLimit = AtOnce,
            TokensPerPeriod = PerSecond,
            ReplenishmentPeriod = TimeSpan.FromSeconds(1),
        }));

    static string Who(HttpContext http) => http.User.Player() is var player and > PlayerModel.GuestId ? $"{player}" : $"{http.Connection.RemoteIpAddress}";
}

using System.Net;
using System.Net.Sockets;
using System.Threading.RateLimiting;

namespace Mirevale.Server.Core;

/// <summary>Limits how many calls each player can make, and how many uploads they can have open. Guests are told apart by network.</summary>
static class RateLimits
{
    /// <summary>The limits for each player. Opening a menu takes a dozen calls, and nobody needs ten calls a second for long.</summary>
    const int BurstSize = 100, CallsPerSecond = 10;

    /// <summary>The name of the policy for publishing maps. It limits open uploads, because they take up disk space.</summary>
    public const string Publishing = "Publishing";

    /// <summary>How many uploads each player can have open at once, and how many more can wait. The server refuses any others.</summary>
    static readonly ConcurrencyLimiterOptions UploadLimits = new() { PermitLimit = 4, QueueLimit = 20 };

    public static PartitionedRateLimiter<HttpContext> CreateLimiter() => PartitionedRateLimiter.Create<HttpContext, string>(static http =>
        RateLimitPartition.GetTokenBucketLimiter(GetCallerKey(http), static _ => new()
        {
            TokenLimit = BurstSize,
            TokensPerPeriod = CallsPerSecond,
            ReplenishmentPeriod = TimeSpan.FromSeconds(1),
        }));

    public static RateLimitPartition<string> GetPublishingLimiter(HttpContext http) => RateLimitPartition.GetConcurrencyLimiter(GetCallerKey(http), static _ => UploadLimits);

    /// <summary>Creates the limiter for cloud saves. Their uploads name the player in a token, not in the call's headers.</summary>
    public static PartitionedRateLimiter<int> CreateSaveLimiter() => PartitionedRateLimiter.Create<int, int>(static player => RateLimitPartition.GetConcurrencyLimiter(player, static _ => UploadLimits));

    static string GetCallerKey(HttpContext http) => http.User.GetPlayerId() is var player and > PlayerModel.GuestId ? $"{player}" : GetNetwork(http.Connection.RemoteIpAddress);

    /// <summary>Returns the part of an address that identifies the caller's network. With IPv6, everyone has billions of addresses, which only share the first half.</summary>
    public static string GetNetwork(IPAddress? address) => address is { AddressFamily: AddressFamily.InterNetworkV6, IsIPv4MappedToIPv6: false } ? Convert.ToHexString(address.GetAddressBytes(), 0, 8) : $"{address}";
}

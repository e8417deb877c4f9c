using System.Security.Claims;
using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Caching.Memory;
using Mirevale.Server.Core;

namespace Mirevale.Server.Players;

/// <summary>Checks whether tokens are still valid. Bans, role changes and account deletions end a player's sessions within half a minute.</summary>
sealed class SessionValidator(IMemoryCache cache, Database database)
{
    /// <summary>An SQL expression for a new epoch, which voids a player's tokens. Random, because a counter could repeat old values after the host restores a backup and make voided tokens valid again.</summary>
    public const string NewEpoch = "(random() & 0x7fffffff)";

    static readonly TimeSpan CacheDuration = TimeSpan.FromSeconds(30);

    /// <summary>Returns whether the player's session is still valid. If the session ended with a ban, a response header says so.</summary>
    public bool IsValid(ClaimsPrincipal user, HttpResponse response)
    {
        var session = new Session(user.GetPlayerId(), user.GetEpoch());
        if (session.Player == PlayerModel.GuestId || cache.TryGetValue(session, out _))
            return true;
        using SqliteConnection db = database.Open();
        PlayerRow? row = db.QuerySingleOrDefault<PlayerRow>("SELECT epoch, banned FROM players WHERE id = @Player", session);
        if (row?.Epoch == session.Epoch)
        {
            cache.Set(session, true, CacheDuration);
            return true;
        }
        if (row is { Banned: true })
            response.Headers[GameCommon.ReasonHeader] = GameCommon.BannedReason;
        return false;
    }

    sealed record Session(int Player, int Epoch);
}

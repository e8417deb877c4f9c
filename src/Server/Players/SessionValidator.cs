using System.Security.Claims;
using Dapper;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Caching.Memory;
using Mirevale.Server.House;

namespace Mirevale.Server.Players;

/// <summary>A ban, another role and a deleted account end all sessions of a player, within half a minute.</summary>
sealed class SessionValidator(IMemoryCache cache, Database database)
{
    /// <summary>In SQL. None comes twice: a host may put back a copy of the server's folder, which gives the same numbers again while tokens from before are still about.</summary>
    public const string NewEpoch = "(random() & 0x7fffffff)";

    static readonly TimeSpan CacheDuration = TimeSpan.FromSeconds(30);

    /// <summary>Whether his session lasts. Whoever is banned is told so.</summary>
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

    /// <summary>Those that are remembered held a moment ago.</summary>
    sealed record Session(int Player, int Epoch);
}

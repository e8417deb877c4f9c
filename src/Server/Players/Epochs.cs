using Dapper;
using Microsoft.AspNetCore.Authentication.JwtBearer;
using Microsoft.Data.Sqlite;
using Microsoft.Extensions.Caching.Memory;
using Mirevale.Server.House;

namespace Mirevale.Server.Players;

/// <summary>A ban, another role and a deleted account end all sessions of a player, within half a minute.</summary>
sealed class Epochs(IMemoryCache cache, Database database)
{
    static readonly TimeSpan Life = TimeSpan.FromSeconds(30);

    public void Check(TokenValidatedContext context)
    {
        var session = new Session(context.Principal!.Player(), context.Principal!.Epoch());
        if (session.Player == PlayerModel.GuestId || cache.TryGetValue(session, out _))
            return;
        using SqliteConnection db = database.Open();
        PlayerRow? row = db.QuerySingleOrDefault<PlayerRow>("SELECT epoch, banned FROM players WHERE id = @Player", session);
        if (row?.Epoch == session.Epoch)
        {
            cache.Set(session, true, Life);
            return;
        }
        if (row is { Banned: true })
            context.Response.Headers[GameCommon.ReasonHeader] = GameCommon.BannedReason;
        context.Fail("The session has ended.");
    }

    /// <summary>Those that are remembered held a moment ago.</summary>
    sealed record Session(int Player, int Epoch);
}

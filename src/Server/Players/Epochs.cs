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
        int player = context.Principal!.Player();
        if (player == PlayerModel.GuestId)
            return;
        PlayerRow? row = cache.GetOrCreate(player, entry =>
        {
            entry.AbsoluteExpirationRelativeToNow = Life;
            using SqliteConnection db = database.Open();
            return db.QuerySingleOrDefault<PlayerRow>("SELECT epoch, banned FROM players WHERE id = @player", new { player });
        });
        if (row?.Epoch == context.Principal!.Epoch())
            return;
        if (row is { Banned: true })
            context.Response.Headers[GameCommon.ReasonHeader] = GameCommon.BannedReason;
        context.Fail("The session has ended.");
    }
}

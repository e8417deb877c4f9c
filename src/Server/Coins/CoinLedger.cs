using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Core;
using Mirevale.Server.Leaderboards;

namespace Mirevale.Server.Coins;

/// <summary>The only place that changes balances. Records each change, so a balance is always the sum of its records.</summary>
public sealed class CoinLedger(SqliteConnection db, ScoreStore scores, TimeProvider time)
{
    public long GetBalance(int player) => db.ExecuteScalar<long>("SELECT coins FROM players WHERE id = @player", new { player });

    /// <param name="type">The reason, such as "Map" or "Reward". <paramref name="what"/> is the ID of the map or reward.</param>
    /// <returns>The new balance. Null if there aren't enough coins; then nothing changes.</returns>
    public long? ChangeBalance(int player, long amount, string type, string? what = null, string? metadata = null)
    {
        long? left = db.QuerySingleOrDefault<long?>("UPDATE players SET coins = coins + @amount WHERE id = @player AND coins + @amount >= 0 RETURNING coins", new { player, amount });
        if (left == null)
            return null;
        db.Execute("INSERT INTO coin_moves (player, time, amount, type, what, metadata) VALUES (@player, @now, @amount, @type, @what, @metadata)",
            new { player, now = time.Now(), amount, type, what, metadata });
        if (amount > 0)
            scores.Add(LeaderboardType.Coins, player, amount);
        return left;
    }
}

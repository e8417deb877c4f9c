using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.House;
using Mirevale.Server.Leaderboards;

namespace Mirevale.Server.Coins;

/// <summary>The only place where coins come and go: a balance is always the sum of its moves.</summary>
public sealed class CoinLedger(SqliteConnection db, ScoreStore scores, TimeProvider time)
{
    public long GetBalance(int player) => db.ExecuteScalar<long>("SELECT coins FROM players WHERE id = @player", new { player });

    /// <param name="type">For what kind of thing, and 'what' for which.</param>
    /// <returns>What is left; null if there isn't enough, and nothing has changed.</returns>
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

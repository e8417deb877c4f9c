using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Core;
using Mirevale.Server.Leaderboards;

namespace Mirevale.Server.Coins;

/// <summary>Changes players' balances and records every change, so a balance always equals the sum of its records. No other code may change a balance.</summary>
public sealed class CoinLedger(SqliteConnection db, ScoreStore scores, TimeProvider time)
{
    public long GetBalance(int player) => db.ExecuteScalar<long>("SELECT coins FROM players WHERE id = @player", new { player });

    /// <param name="type">The reason for the change, such as "Map" or "Reward". <paramref name="what"/> is the ID of that map or reward.</param>
    /// <returns>The new balance, or null if the player doesn't have enough coins, in which case nothing changes.</returns>
    public long? ChangeBalance(int player, long amount, string type, string? what = null, string? metadata = null)
    {
        long? newBalance = db.QuerySingleOrDefault<long?>("UPDATE players SET coins = coins + @amount WHERE id = @player AND coins + @amount >= 0 RETURNING coins", new { player, amount });
        if (newBalance == null)
            return null;
        db.Execute("INSERT INTO coin_moves (player, time, amount, type, what, metadata) VALUES (@player, @now, @amount, @type, @what, @metadata)",
            new { player, now = time.GetUnixTime(), amount, type, what, metadata });
        if (amount > 0)
            scores.Add(LeaderboardType.Coins, player, amount);
        return newBalance;
    }
}

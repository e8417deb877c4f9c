using Dapper;
using Microsoft.AspNetCore.Mvc;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Core;
using Mirevale.Server.Leaderboards;

namespace Mirevale.Server.Players;

/// <summary>Stores the statistics reported by games. The server can't verify them, so leaderboards only count a plausible number of kills per minute.</summary>
[ApiController, RequirePermission(PermissionType.Player_Common)]
public class StatsController(SqliteConnection db, PlayerStore players, ScoreStore scores, TimeProvider time) : ControllerBase
{
    const string Kills = "Kills";
    const double MaxKillsPerMinute = 60;

    static readonly string[] KnownStats = ["Wins", "MoneyEarned", "AdsWatched", Kills, PlayerStats.Playtime, "Stars"];

    [Transaction(IsIdempotent = true), HttpPost(ApiPaths.StatsUpdate)]
    public UpdateStatsResponse UpdateStats(UpdateStatsRequest request)
    {
        if (players.GetRow(User.GetPlayerId()) is not { } row)
            return new() { Error = GameError.PlayerIsNotFound };
        long? reported = time.GetUnixTime();
        foreach (PlayerStatModel stat in request.Stats?.Where(static stat => stat?.Value >= 0 && KnownStats.Contains(stat.Id)).DistinctBy(static stat => stat.Id) ?? [])
        {
            var named = new { player = row.Id, stat.Id, stat.Value };
            if (stat.Id == Kills && row.Reported is { } last)
            {
                long gain = stat.Value - db.ExecuteScalar<long>("SELECT value FROM stats WHERE player = @player AND id = @Id", named);
                if (gain < 0)
                    reported = null;   // fewer kills mean a different save, so the next report only sets a new baseline
                scores.Add(LeaderboardType.Kills, row.Id, Math.Min(gain, GetMaxKills(last)));
            }
            db.Execute("INSERT INTO stats VALUES (@player, @Id, @Value) ON CONFLICT DO UPDATE SET value = @Value", named);
        }
        var language = $"{Request.Headers.AcceptLanguage}";   // may have changed since the login
        db.Execute("UPDATE players SET reported = @reported, language = coalesce(nullif(substr(@language, 1, 10), ''), language) WHERE id = @Id", new { row.Id, reported, language });
        return new();
    }

    long GetMaxKills(long since) => (long)(MaxKillsPerMinute * TimeSpan.FromMilliseconds(time.GetUnixTime() - since).TotalMinutes);
}

using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Core;

namespace Mirevale.Server.Leaderboards;

/// <summary>Stores players' weekly and all-time leaderboard scores.</summary>
public sealed class ScoreStore(SqliteConnection db, TimeProvider time)
{
    const int AllTime = 0;

    /// <summary>Midnight UTC on the Monday of the current week.</summary>
    public DateTime WeekStart => DateTime.UnixEpoch.AddDays(time.GetWeekStart());

    /// <summary>Adds to the player's weekly and all-time scores. The server's own account never appears on leaderboards.</summary>
    public void Add(LeaderboardType board, int player, long gain)
    {
        if (gain <= 0)
            return;
        foreach (int week in (int[])[AllTime, time.GetWeekStart()])
            db.Execute("""
                INSERT INTO scores SELECT @board, @week, @player, @gain WHERE @player NOT IN (SELECT player FROM logins WHERE provider = @Provider)
                ON CONFLICT DO UPDATE SET value = value + @gain
                """, new { board, week, player, gain, ServerAccount.Provider });
    }

    public List<LeaderboardPlayerModel> GetTop(LeaderboardArgs args) =>
    [
        .. db.Query<ScoreRow>("""
            SELECT p.id, p.role, p.name, p.profile, s.value FROM scores s JOIN players p ON p.id = s.player
            WHERE s.board = @board AND s.week = @week AND (@lang IS NULL OR p.language = @lang)
            ORDER BY s.value DESC, p.id LIMIT @most
            """, new { board = args.Type, week = GetWeek(args), lang = GetLanguage(args), most = GameCommon.LeaderboardResultsCount }).Select(static (row, rank) => row.ToModel(rank)),
    ];

    /// <summary>Returns the player's leaderboard entry. Rank and value are 0 if the player has no score.</summary>
    public LeaderboardPlayerModel? Find(int player, LeaderboardArgs args) => db.QuerySingleOrDefault<ScoreRow>("""
        SELECT p.id, p.role, p.name, p.profile, coalesce(s.value, 0) AS value,
          CASE WHEN s.value IS NULL THEN 0 ELSE (
            SELECT count(*) FROM scores o
            WHERE o.board = s.board AND o.week = s.week AND o.value >= s.value AND (o.value > s.value OR o.player < s.player)
              AND (@lang IS NULL OR @lang = (SELECT language FROM players WHERE id = o.player))
          ) END AS rank
        FROM players p LEFT JOIN scores s ON s.player = p.id AND s.board = @board AND s.week = @week
        WHERE p.id = @player
        """, new { player, board = args.Type, week = GetWeek(args), lang = GetLanguage(args) }) is { } row ? row.ToModel(row.Rank) : null;

    int GetWeek(LeaderboardArgs args) => args.Period == LeaderboardPeriod.Week ? time.GetWeekStart() : AllTime;

    static string? GetLanguage(LeaderboardArgs args) => string.IsNullOrEmpty(args.Lang) ? null : args.Lang;
}

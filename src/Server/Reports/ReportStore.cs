using System.Globalization;
using Dapper;
using Microsoft.Data.Sqlite;
using Mirevale.Server.Core;
using Mirevale.Server.Players;
using static Tolvar.Shared.ReportSubmitResponse;

namespace Mirevale.Server.Reports;

/// <summary>Stores reports about players, maps and comments for the host to review.</summary>
public sealed class ReportStore(SqliteConnection db, TimeProvider time)
{
    const int MaxPerDay = 20;

    /// <summary>Adds a report. Further reports from the same player about the same target are ignored.</summary>
    public Outcome Add(int player, ReportSubmitRequest report)
    {
        if (!int.TryParse(report.TargetId, CultureInfo.InvariantCulture, out int target) || !db.ExecuteScalar<bool>($"SELECT EXISTS (SELECT 1 FROM {GetTable(report.TargetType)} WHERE id = @target)", new { target }))
            return Outcome.NotFound;
        if (db.ExecuteScalar<int>("SELECT count(*) FROM reports WHERE player = @player AND time > @since", new { player, since = time.GetUnixTimeAgo(TimeSpan.FromDays(1)) }) >= MaxPerDay)
            return Outcome.TooManyReports;
        db.Execute("INSERT INTO reports (player, time, type, target, reasons, comment) VALUES (@player, @now, @TargetType, @target, @reasons, @comment) ON CONFLICT DO NOTHING", new
        {
            player,
            now = time.GetUnixTime(),
            report.TargetType,
            target,
            reasons = string.Join(", ", (report.Reasons ?? []).Intersect(Enum.GetNames<ReportReason>()).Take(GameCommon.MaxReportReasons)),
            comment = NetworkUtils.ToOneLine(report.Comment ?? "", GameCommon.MaxCommentLength),
        });
        return Outcome.Success;
    }

    /// <summary>Returns the open reports, oldest first.</summary>
    public List<ReportDto> GetPending() =>
    [
        .. db.Query<ReportDto>("""
            SELECT r.type AS TargetType, r.target AS TargetId, coalesce(m.name, c.text, '') AS Text, a.name AS Author, r.reasons AS Reasons, r.comment AS Comment
            FROM reports r LEFT JOIN maps m ON r.type = @Map AND m.id = r.target LEFT JOIN comments c ON r.type = @Comment AND c.id = r.target
            JOIN players a ON a.id = coalesce(m.creator, c.player, CASE r.type WHEN @Player THEN r.target END)
            WHERE NOT r.decided ORDER BY r.id LIMIT 100
            """, new { ReportTargetType.Player, ReportTargetType.Map, ReportTargetType.Comment }),
    ];

    /// <summary>Hides the target or shows it again, and closes the reports about it. Hiding a player bans them and voids their tokens.</summary>
    public bool Resolve(ReportTargetType type, int target, bool isHidden)
    {
        db.Execute("UPDATE reports SET decided = 1 WHERE type = @type AND target = @target", new { type, target });
        string change = type == ReportTargetType.Player ? $"banned = @isHidden, epoch = iif(@isHidden, {SessionValidator.NewEpoch}, epoch)" : "hidden = @isHidden";
        return db.Execute($"UPDATE {GetTable(type)} SET {change} WHERE id = @target", new { target, isHidden }) > 0;
    }

    static string GetTable(ReportTargetType type) => type switch
    {
        ReportTargetType.Map => "maps",
        ReportTargetType.Comment => "comments",
        _ => "players",
    };
}

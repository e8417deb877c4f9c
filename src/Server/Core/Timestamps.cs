namespace Mirevale.Server.Core;

/// <summary>Converts times to and from Unix milliseconds, the format used in the database.</summary>
static class Timestamps
{
    public static long GetUnixTime(this TimeProvider time) => time.GetUtcNow().ToUnixTimeMilliseconds();

    public static long GetUnixTimeAgo(this TimeProvider time, TimeSpan duration) => (time.GetUtcNow() - duration).ToUnixTimeMilliseconds();

    /// <summary>Returns the Monday of the current week, in days since the Unix epoch.</summary>
    public static int GetWeekStart(this TimeProvider time) => (SharedUtils.GetStartOfWeek(time.GetUtcNow().UtcDateTime, DayOfWeek.Monday) - DateTime.UnixEpoch).Days;

    public static DateTime ToDateTime(long time) => DateTimeOffset.FromUnixTimeMilliseconds(time).UtcDateTime;

    public static long? FromDateTime(DateTime? date) => date is { } known ? new DateTimeOffset(DateTime.SpecifyKind(known, DateTimeKind.Utc)).ToUnixTimeMilliseconds() : null;
}

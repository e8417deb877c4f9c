namespace Mirevale.Server.House;

/// <summary>Moments as the database keeps them.</summary>
static class Times
{
    public static long Now(this TimeProvider time) => time.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>So long ago.</summary>
    public static long Before(this TimeProvider time, TimeSpan ago) => (time.GetUtcNow() - ago).ToUnixTimeMilliseconds();

    /// <summary>The present week by its Monday, in days since the Unix epoch.</summary>
    public static int Week(this TimeProvider time) => (SharedUtils.GetStartOfWeek(time.GetUtcNow().UtcDateTime, DayOfWeek.Monday) - DateTime.UnixEpoch).Days;

    public static DateTime ToDate(long time) => DateTimeOffset.FromUnixTimeMilliseconds(time).UtcDateTime;

    public static long? FromDate(DateTime? date) => date is { } known ? new DateTimeOffset(DateTime.SpecifyKind(known, DateTimeKind.Utc)).ToUnixTimeMilliseconds() : null;
}

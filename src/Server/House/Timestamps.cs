namespace Mirevale.Server.House;

/// <summary>Moments as the database keeps them.</summary>
static class Timestamps
{
    public static long Now(this TimeProvider time) => time.GetUtcNow().ToUnixTimeMilliseconds();

    /// <summary>So long ago.</summary>
    public static long Ago(this TimeProvider time, TimeSpan duration) => (time.GetUtcNow() - duration).ToUnixTimeMilliseconds();

    /// <summary>The present week by its Monday, in days since the Unix epoch.</summary>
    public static int GetWeek(this TimeProvider time) => (SharedUtils.GetStartOfWeek(time.GetUtcNow().UtcDateTime, DayOfWeek.Monday) - DateTime.UnixEpoch).Days;

    public static DateTime ToDateTime(long time) => DateTimeOffset.FromUnixTimeMilliseconds(time).UtcDateTime;

    public static long? FromDateTime(DateTime? date) => date is { } known ? new DateTimeOffset(DateTime.SpecifyKind(known, DateTimeKind.Utc)).ToUnixTimeMilliseconds() : null;
}

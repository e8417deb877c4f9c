using System.Globalization;

namespace Mirevale.Ui.Text;

public static partial class MFormat
{
    /// <summary>Formats a duration like "2 days 03:00:00", "01:00:00" or "59:05".</summary>
    public static string TimeSpanStr(TimeSpan t) => t switch
    {
        { Days: > 0 } => $"{t.Days} {Localize(t.Days == 1 ? "day" : "days")} {t:hh\\:mm\\:ss}",
        { Hours: > 0 } => FormatTime(t),
        _ => $"{t:mm\\:ss}",
    };

    /// <summary>Formats a duration like "00:01.050". Omits the milliseconds if it is an hour or more.</summary>
    public static string TimeSpanMs(TimeSpan t) => t.Hours > 0 ? TimeSpanStr(t) : $"{t:mm\\:ss\\.fff}";

    public static string SecondsSpeedrun(float seconds) => $"{TimeSpan.FromMilliseconds(MathF.Round(seconds * 1000)):mm\\:ss\\.ff}";

    public static string FormatTime(TimeSpan time) => $"{time:hh\\:mm\\:ss}";

    public static string FormatCalendarDate(DateTime date) => FormatDate(date, "dd MMM yyyy", otherLanguages: "d");

    public static string FormatCalendarDateAndTime(DateTime date) => FormatDate(date, "dd'/'MMM'/'yyyy HH':'mm", otherLanguages: "g");

    /// <summary>Returns how long ago a date was, such as "3 hours ago".</summary>
    /// <param name="postDate">In UTC. Dates in the near future count as now, because clocks can differ.</param>
    public static string FormatCommentDate(DateTime postDate)
    {
        TimeSpan age = Clock.UtcNow - postDate;
        (string unit, double count) = age switch
        {
            { TotalSeconds: < 60 } => ("Seconds", Math.Max(age.TotalSeconds, 0)),
            { TotalMinutes: < 60 } => ("Minutes", age.TotalMinutes),
            { TotalHours: < 24 } => ("Hours", age.TotalHours),
            { TotalDays: < 7 } => ("Days", age.TotalDays),
            { TotalDays: < 30 } => ("Weeks", age.TotalDays / 7),
            { TotalDays: < 365 } => ("Months", age.TotalDays / 30),
            _ => ("Years", age.TotalDays / 365),
        };
        return Localize($"TimeSpanFormat.{unit}Ago", (int)count);
    }

    /// <summary>Formats a date. English has its own format, other languages use their standard one.</summary>
    static string FormatDate(DateTime date, string english, string otherLanguages) => date.ToString(CurrentCulture.Name == "en" ? english : otherLanguages, CurrentCulture);

    [GeneratedTextKeys("TimeSpanFormat.")]
    static IEnumerable<string> AgeKeys => ["SecondsAgo", "MinutesAgo", "HoursAgo", "DaysAgo", "WeeksAgo", "MonthsAgo", "YearsAgo"];

    /// <summary>The culture that determines how numbers and dates are formatted.</summary>
    static CultureInfo CurrentCulture => CultureInfo.GetCultureInfo(Game.Localization.GetLanguage());
}

using System.Globalization;

namespace Mirevale.Ui.Text;

public static partial class MFormat
{
    /// <summary>"2 days 03:00:00", "01:00:00" or "59:05".</summary>
    public static string TimeSpanStr(TimeSpan t) => t switch
    {
        { Days: > 0 } => $"{t.Days} {Localize(t.Days == 1 ? "day" : "days")} {t:hh\\:mm\\:ss}",
        { Hours: > 0 } => FormatTime(t),
        _ => $"{t:mm\\:ss}",
    };

    /// <summary>Below an hour with milliseconds: "00:01.050".</summary>
    public static string TimeSpanMs(TimeSpan t) => t.Hours > 0 ? TimeSpanStr(t) : $"{t:mm\\:ss\\.fff}";

    public static string SecondsSpeedrun(float seconds) => $"{TimeSpan.FromMilliseconds(MathF.Round(seconds * 1000)):mm\\:ss\\.ff}";

    public static string FormatTime(TimeSpan time) => $"{time:hh\\:mm\\:ss}";

    public static string FormatCalendarDate(DateTime date) => FormatDate(date, "dd MMM yyyy", otherLanguages: "d");

    public static string FormatCalendarDateAndTime(DateTime date) => FormatDate(date, "dd'/'MMM'/'yyyy HH':'mm", otherLanguages: "g");

    /// <summary>How long ago it was.</summary>
    /// <param name="postDate">In UTC. A clock that is a little ahead makes it now.</param>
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

    /// <summary>Other languages write it in their own way.</summary>
    static string FormatDate(DateTime date, string english, string otherLanguages) => date.ToString(CurrentCulture.Name == "en" ? english : otherLanguages, CurrentCulture);

    [TextFamily("TimeSpanFormat.")]
    static IEnumerable<string> Ages => ["SecondsAgo", "MinutesAgo", "HoursAgo", "DaysAgo", "WeeksAgo", "MonthsAgo", "YearsAgo"];

    /// <summary>For numbers and dates.</summary>
    static CultureInfo CurrentCulture => CultureInfo.GetCultureInfo(Game.Localization.GetLanguage());
}

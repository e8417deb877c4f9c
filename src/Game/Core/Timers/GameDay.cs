namespace Mirevale.Core.Timers;

/// <summary>What comes once a day comes when today is later than the day of the last time, by UTC.</summary>
public static class GameDay
{
    /// <param name="last">If a wrong clock has set it further ahead than tomorrow, it becomes tomorrow: nothing is locked for ever.</param>
    /// <param name="firstHour">At which days begin.</param>
    public static bool HasBegunSince(ref DateTime last, int firstHour = 0)
    {
        ClockSkew.Correct(ref last, TimeSpan.FromDays(1));
        return DayNumber(Clock.UtcNow, firstHour) > DayNumber(last, firstHour);
    }

    /// <summary>Whole days since the first of all.</summary>
    static int DayNumber(DateTime moment, int firstHour) => (int)Math.Floor((moment - DateTime.MinValue).TotalDays - firstHour / 24.0);
}

namespace Mirevale.Core.Timers;

/// <summary>Determines whether a daily event is due again. Days are in UTC.</summary>
public static class GameDay
{
    /// <param name="lastTime">When the event last happened. Corrected if it is over a day in the future, because the clock must have been wrong.</param>
    /// <param name="startHour">The hour at which a new day begins.</param>
    public static bool HasBegunSince(ref DateTime lastTime, int startHour = 0)
    {
        ClockSkew.CorrectTime(ref lastTime, TimeSpan.FromDays(1));
        return GetDayNumber(Clock.UtcNow, startHour) > GetDayNumber(lastTime, startHour);
    }

    /// <summary>Returns the number of days since 1 January 0001.</summary>
    static int GetDayNumber(DateTime time, int startHour) => (int)Math.Floor((time - DateTime.MinValue).TotalDays - startHour / 24.0);
}

namespace Mirevale.Core.Timers;

/// <summary>Corrects dates saved while the system clock was wrong. Otherwise, a daily reward could stay locked for years.</summary>
public static class ClockSkew
{
    /// <param name="time">In UTC. Clamped to at most <paramref name="maxAhead"/> from now.</param>
    public static DateTime CorrectTime(ref DateTime time, TimeSpan maxAhead)
    {
        DateTime latest = Clock.UtcNow + maxAhead;
        return time = time < latest ? time : latest;
    }
}

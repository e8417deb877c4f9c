namespace Mirevale.Core.Timers;

/// <summary>Corrects dates that were saved while the clock was wrong. Otherwise, they could block something for years.</summary>
public static class ClockSkew
{
    /// <param name="time">In UTC. Moved back if it is too far in the future.</param>
    public static DateTime Correct(ref DateTime time, TimeSpan maxAhead)
    {
        DateTime latest = Clock.UtcNow + maxAhead;
        return time = time < latest ? time : latest;
    }
}

namespace Mirevale.Core.Timers;

/// <summary>What a clock that was ahead has left in a save locks nothing for longer than usual.</summary>
public static class ClockSkew
{
    /// <param name="moment">In UTC. If it lies further ahead than it ever should, it moves there.</param>
    public static DateTime Correct(ref DateTime moment, TimeSpan maxAhead)
    {
        DateTime latest = Clock.UtcNow + maxAhead;
        return moment = moment < latest ? moment : latest;
    }
}

namespace Mirevale.Core.Timers;

/// <summary>Calls once, at a time of the day in UTC. Its owner ticks it, and schedules it again for the next day.</summary>
public class MScheduler
{
    DateTime _scheduledDateTime;
    Action _callback;
    MTimer _timer;
    bool _isDue;

    public MScheduler(TimeSpan scheduledTime, Action callback, float timeCheckInterval) => Schedule(scheduledTime, callback, timeCheckInterval);

    /// <summary>Negative once the time has come.</summary>
    public TimeSpan TimeRemaining => _scheduledDateTime - Clock.UtcNow;

    /// <summary>It looks at the clock once an interval, and calls at the first look after the time has come.</summary>
    public void Schedule(TimeSpan scheduledTime, Action callback, float timeCheckInterval)
    {
        _scheduledDateTime = NextOccurrence(scheduledTime);
        _callback = callback;
        _timer = new MTimer(timeCheckInterval, selfReset: true);
        _isDue = false;
    }

    /// <summary>In real seconds; the frame's if none are given.</summary>
    public void Tick(float? elapsedTime = null)
    {
        if (_isDue)
            return;
        if (TimeRemaining > TimeSpan.FromDays(1))
            _scheduledDateTime = NextOccurrence(_scheduledDateTime.TimeOfDay);   // the clock was put back
        _timer.Tick(elapsedTime ?? Clock.RealDelta, out bool mustCheck);
        if (!mustCheck || TimeRemaining > TimeSpan.Zero)
            return;
        _isDue = true;
        _callback();
    }

    static DateTime NextOccurrence(TimeSpan timeOfDay)
    {
        DateTime now = Clock.UtcNow, today = now.Date + timeOfDay;
        return now < today ? today : today.AddDays(1);
    }
}

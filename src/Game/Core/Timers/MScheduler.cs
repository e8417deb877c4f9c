namespace Mirevale.Core.Timers;

/// <summary>Calls a function once, at a certain time of day in UTC. Its owner has to schedule it again for the next day.</summary>
public class MScheduler
{
    DateTime _scheduledDateTime;
    Action _callback;
    MTimer _timer;
    bool _isDue;

    public MScheduler(TimeSpan scheduledTime, Action callback, float timeCheckInterval) => Schedule(scheduledTime, callback, timeCheckInterval);

    public TimeSpan TimeRemaining => _scheduledDateTime - Clock.UtcNow;   // negative when the time has come

    /// <summary>Schedules the next call. The clock is only checked at intervals, so the call can be late.</summary>
    public void Schedule(TimeSpan scheduledTime, Action callback, float timeCheckInterval)
    {
        _scheduledDateTime = NextOccurrence(scheduledTime);
        _callback = callback;
        _timer = new MTimer(timeCheckInterval, selfReset: true);
        _isDue = false;
    }

    /// <summary>Must be called every frame. The time is in seconds (real time), and defaults to the duration of the frame.</summary>
    public void Tick(float? elapsedTime = null)
    {
        if (_isDue)
            return;
        if (TimeRemaining > TimeSpan.FromDays(1))
            _scheduledDateTime = NextOccurrence(_scheduledDateTime.TimeOfDay);   // the clock was set back
        _timer.Tick(elapsedTime ?? Clock.RealDelta, out bool shouldCheck);
        if (!shouldCheck || TimeRemaining > TimeSpan.Zero)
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

namespace Mirevale.Core.Timers;

/// <summary>Calls a function once at a given time of day (UTC). The owner has to reschedule it for the next day.</summary>
public class MScheduler
{
    DateTime _scheduledDateTime;
    Action _callback;
    MTimer _timer;
    bool _isDue;

    public MScheduler(TimeSpan scheduledTime, Action callback, float timeCheckInterval) => Schedule(scheduledTime, callback, timeCheckInterval);

    public TimeSpan TimeRemaining => _scheduledDateTime - Clock.UtcNow;   // negative once the call is due

    /// <summary>Schedules the next call, which can be late by up to <paramref name="timeCheckInterval"/> seconds.</summary>
    public void Schedule(TimeSpan scheduledTime, Action callback, float timeCheckInterval)
    {
        _scheduledDateTime = GetNextOccurrence(scheduledTime);
        _callback = callback;
        _timer = new MTimer(timeCheckInterval, selfReset: true);
        _isDue = false;
    }

    /// <summary>Calls the function if it is due. Call this every frame; <paramref name="elapsedTime"/> defaults to the frame's duration in real time.</summary>
    public void Tick(float? elapsedTime = null)
    {
        if (_isDue)
            return;
        if (TimeRemaining > TimeSpan.FromDays(1))
            _scheduledDateTime = GetNextOccurrence(_scheduledDateTime.TimeOfDay);   // the clock was set back
        _timer.Tick(elapsedTime ?? Clock.RealDelta, out bool shouldCheck);
        if (!shouldCheck || TimeRemaining > TimeSpan.Zero)
            return;
        _isDue = true;
        _callback();
    }

    static DateTime GetNextOccurrence(TimeSpan timeOfDay)
    {
        DateTime now = Clock.UtcNow, today = now.Date + timeOfDay;
        return now < today ? today : today.AddDays(1);
    }
}

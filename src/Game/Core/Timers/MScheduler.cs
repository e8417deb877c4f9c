namespace Mirevale.Core.Timers;

/// <summary>Calls once, at a time of the day in UTC. Its owner ticks it, and schedules it again for the next day.</summary>
public class MScheduler
{
    DateTime _scheduledDateTime;
    Action _callback;
    MTimer _timer;
    bool _isDue;

    public MScheduler(TimeSpan scheduledTime, Action callback, float timeCheckInterval) => Schedule(scheduledTime, callback, timeCheckInterval);

    /// <summary>Negative once the time has come. Never more than a day, also if the clock is put back meanwhile.</summary>
    public TimeSpan TimeRemaining
    {
        get
        {
            _scheduledDateTime -= TimeSpan.FromDays(Math.Max(0, Math.Ceiling((_scheduledDateTime - Clock.Utc).TotalDays) - 1));
            return _scheduledDateTime - Clock.Utc;
        }
    }

    /// <summary>It looks at the clock once an interval, and calls at the first look after the time has come.</summary>
    public void Schedule(TimeSpan scheduledTime, Action callback, float timeCheckInterval)
    {
        DateTime now = Clock.Utc;
        _scheduledDateTime = now.Date + scheduledTime;
        if (now >= _scheduledDateTime)
            _scheduledDateTime = _scheduledDateTime.AddDays(1);
        _callback = callback;
        _timer = new MTimer(timeCheckInterval, selfReset: true);
        _isDue = false;
    }

    /// <summary>In real seconds; the frame's if none are given.</summary>
    public void Tick(float? elapsedTime = null)
    {
        if (_isDue)
            return;
        _timer.Tick(elapsedTime ?? Clock.RealDelta, out bool mustCheck);
        if (!mustCheck || TimeRemaining > TimeSpan.Zero)
            return;
        _isDue = true;
        _callback();
    }
}

namespace Mirevale.Core.Timers;

/// <summary>Notifies its subscribers when the time is up. Its owner has to call <see cref="Poll"/> regularly.</summary>
public class SimpleTimer
{
    Action? _onFinished;
    double _endTime;
    bool _useUnscaledTime;

    public SimpleTimer(float duration, bool useUnscaledTime) => Set(duration, useUnscaledTime);

    public float Duration { get; private set; }   // seconds
    public bool IsRunning { get; private set; }

    public bool IsFinished => IsRunning && CurrentTime >= _endTime;   // true from the end time until the next call to Poll

    public double CurrentTime => _useUnscaledTime ? Clock.RealNow : Clock.Now;

    public float TimeRemaining => IsRunning ? (float)Math.Max(0, _endTime - CurrentTime) : 0;

    public void Set(float duration, bool useUnscaledTime)
    {
        Duration = duration;
        _useUnscaledTime = useUnscaledTime;
        Start();
    }

    public void Start()
    {
        _endTime = CurrentTime + Duration;
        IsRunning = true;
    }

    public void Stop() => IsRunning = false;

    public void Poll()
    {
        if (!IsFinished)
            return;
        IsRunning = false;
        _onFinished?.Invoke();
    }

    public void Subscribe(Action action) => _onFinished += action;

    public void Unsubscribe(Action action) => _onFinished -= action;
}

namespace Mirevale.Core.Timers;

/// <summary>A timer that its owner has to advance with <see cref="Tick(float, out bool)"/>.</summary>
public class MTimer(float duration, bool selfReset)
{
    public float Duration = duration;   // seconds
    public bool SelfReset = selfReset;   // restart automatically when the time is up

    float _current;

    public void Tick() => Tick(out _);

    public void Tick(out bool hasRunOut) => Tick(Clock.Delta, out hasRunOut);

    public void Tick(float elapsedTime, out bool hasRunOut)
    {
        _current += elapsedTime;
        hasRunOut = _current >= Duration;
        if (hasRunOut && SelfReset)
            ResetTimer();
    }

    public void ResetTimer() => _current = 0;

    public float GetTime(bool backwards = false) => backwards ? Duration - _current : _current;

    public float GetProgress() => Duration == 0 ? 0 : Math.Clamp(_current / Duration, 0, 1);
}

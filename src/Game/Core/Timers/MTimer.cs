namespace Mirevale.Core.Timers;

/// <summary>Adds up the time that its owner gives it.</summary>
public class MTimer(float duration, bool selfReset)
{
    public float Duration = duration;

    /// <summary>Starts over whenever it runs out; otherwise it goes on beyond its duration.</summary>
    public bool SelfReset = selfReset;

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

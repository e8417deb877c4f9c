namespace Mirevale.Stick.Damage;

/// <summary>Damage that drains a figure's health bit by bit, e.g. from fire or poison. Runs in real time, except during pauses.</summary>
sealed class DamageOverTime(float damagePerTick)
{
    const double TickTime = 0.2;   // seconds

    double _time, _endTime, _lastTickTime, _nextScreamTime;

    public bool IsActive { get; private set; }

    /// <summary>Starts the effect. If the effect is already active, its remaining time becomes `duration`, even if that is shorter.</summary>
    public void Start(float duration)
    {
        _endTime = _time + duration;
        if (!IsActive)
            _lastTickTime = _nextScreamTime = _time;
        IsActive = true;
    }

    public void Stop() => IsActive = false;

    /// <summary>Advances the effect by one frame. Returns false once the effect is over.</summary>
    public bool Advance()
    {
        _time += Clock.RealDelta;
        return _time <= _endTime;
    }

    /// <summary>Returns the damage due in this frame, or 0. If the frame rate is too low to keep up, later frames catch up.</summary>
    public float GetTickDamage()
    {
        if (_time <= _lastTickTime + TickTime)
            return 0;
        _lastTickTime += TickTime;
        return damagePerTick;
    }

    public bool ShouldScream()
    {
        if (_time <= _nextScreamTime)
            return false;
        _nextScreamTime = _time + MRandom.Range(0.6f, 0.7f);
        return true;
    }
}

namespace Mirevale.Stick.Damage;

/// <summary>Fire or poison: it takes health bit by bit until its time is over. In real time, but not behind a pause.</summary>
sealed class DamageOverTime(float damage)
{
    const double TickTime = 0.2;

    double _time, _endTime, _lastTickTime, _nextScreamTime;

    public bool IsActive { get; private set; }

    /// <summary>Its time may become shorter, too.</summary>
    public void Start(float duration)
    {
        _endTime = _time + duration;
        if (!IsActive)
            _lastTickTime = _nextScreamTime = _time;
        IsActive = true;
    }

    public void Stop() => IsActive = false;

    /// <summary>False when it is over.</summary>
    public bool Advance()
    {
        _time += Clock.RealDelta;
        return _time <= _endTime;
    }

    /// <summary>What it takes in this frame. On a slow computer it takes the rest in the next ones.</summary>
    public float GetTickDamage()
    {
        if (_time <= _lastTickTime + TickTime)
            return 0;
        _lastTickTime += TickTime;
        return damage;
    }

    public bool ShouldScream()
    {
        if (_time <= _nextScreamTime)
            return false;
        _nextScreamTime = _time + MRandom.Range(0.6f, 0.7f);
        return true;
    }
}

namespace Mirevale.Stick.Damage;

/// <summary>Fire or poison: it takes health bit by bit until its time is over. In real time, but not behind a pause.</summary>
sealed class Ailment(float damage)
{
    const double TickTime = 0.2;

    double _now, _end, _lastTick, _nextScream;

    public bool IsActive { get; private set; }

    /// <summary>Its time may become shorter, too.</summary>
    public void Begin(float duration)
    {
        _end = _now + duration;
        if (!IsActive)
            _lastTick = _nextScream = _now;
        IsActive = true;
    }

    public void End() => IsActive = false;

    /// <summary>False when it is over.</summary>
    public bool GoesOn()
    {
        _now += Clock.RealDelta;
        return _now <= _end;
    }

    /// <summary>What it takes in this frame. On a slow computer it takes the rest in the next ones.</summary>
    public float TakeDamage()
    {
        if (_now <= _lastTick + TickTime)
            return 0;
        _lastTick += TickTime;
        return damage;
    }

    public bool MakesScream()
    {
        if (_now <= _nextScream)
            return false;
        _nextScream = _now + MRandom.Range(0.6f, 0.7f);
        return true;
    }
}

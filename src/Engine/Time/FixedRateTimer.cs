namespace Engine;

/// <summary>Ticks at a fixed rate, for per-frame simulations that would otherwise run faster at higher frame rates.</summary>
public sealed class FixedRateTimer(double rate)
{
    const int MaxTicks = 4;

    double _dueTicks;

    /// <summary>The progress towards the next tick, from 0 to 1.</summary>
    public float Fraction => (float)Math.Clamp(_dueTicks, 0, 1);

    /// <summary>Returns how many ticks are due. Drops the excess if there are too many for one frame.</summary>
    public int Advance(double seconds)
    {
        _dueTicks += seconds * rate;
        int ticks = (int)(_dueTicks + Clock.Epsilon * rate);
        _dueTicks -= ticks;
        return Math.Min(ticks, MaxTicks);
    }
}

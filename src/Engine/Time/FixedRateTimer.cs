namespace Engine;

/// <summary>Turns at a fixed rate for what is simulated per frame, or it would run faster on a fast display.</summary>
public sealed class FixedRateTimer(double rate)
{
    const int MaxTicks = 4;

    double _due;

    /// <summary>How much of the next turn has passed, 0 to 1.</summary>
    public float Fraction => (float)Math.Clamp(_due, 0, 1);

    /// <summary>How many turns the seconds bring. What is too much for a frame is dropped.</summary>
    public int Advance(double seconds)
    {
        _due += seconds * rate;
        int ticks = (int)(_due + Clock.Epsilon * rate);
        _due -= ticks;
        return Math.Min(ticks, MaxTicks);
    }
}

namespace Engine;

/// <summary>Turns at a fixed rate for what is simulated per frame, or it would run faster on a fast display.</summary>
public sealed class Pacer(double rate)
{
    const int Most = 4;

    double _due;

    /// <summary>How much of the next turn has passed, 0 to 1.</summary>
    public float Share => (float)Math.Clamp(_due, 0, 1);

    /// <summary>How many turns the seconds bring. What is too much for a frame is dropped.</summary>
    public int Take(double seconds)
    {
        _due += seconds * rate;
        int turns = (int)(_due + Clock.Hair * rate);
        _due -= turns;
        return Math.Min(turns, Most);
    }
}

namespace Engine;

/// <summary>The source of random numbers, except for IDs, keys and anything with a seed of its own. The same seed and script always produce the same run.</summary>
public static class GameRandom
{
    static Random _isolated = Create(~0);

    public static Random Shared { get; private set; } = Create(0);

    public static float Between(float low, float high) => low + (high - low) * Shared.NextSingle();

    /// <summary>Switches to a separate generator until disposed, leaving the current level's random sequence undisturbed.</summary>
    public static IDisposable Isolate() => new IsolatedScope();

    internal static void Seed(int seed) => (Shared, _isolated) = (Create(seed), Create(~seed));

    static Random Create(int seed) => new(seed);

    sealed class IsolatedScope : IDisposable
    {
        readonly Random _previous = Shared;

        public IsolatedScope() => Shared = _isolated;

        public void Dispose() => Shared = _previous;
    }
}

namespace Engine;

/// <summary>The one source of chance. The host seeds it, so the same seed and script give the same run.</summary>
public static class GameRandom
{
    static Random _isolated = Create(~0);

    public static Random Shared { get; private set; } = Create(0);

    public static float Between(float low, float high) => low + (high - low) * Shared.NextSingle();

    /// <summary>Until it is disposed, draws leave the dice of the running level as they were.</summary>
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

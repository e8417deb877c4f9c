namespace Engine;

/// <summary>The one source of chance. The host seeds it, so the same seed and script give the same run.</summary>
public static class Dice
{
    static Random _aside = Seeded(~0);

    public static Random Shared { get; private set; } = Seeded(0);

    public static float Between(float low, float high) => low + (high - low) * Shared.NextSingle();

    /// <summary>Until it is disposed, draws leave the dice of the running level as they were.</summary>
    public static IDisposable Aside() => new AsideDraws();

    internal static void Seed(int seed) => (Shared, _aside) = (Seeded(seed), Seeded(~seed));

    static Random Seeded(int seed) => new(seed);

    sealed class AsideDraws : IDisposable
    {
        readonly Random _level = Shared;

        public AsideDraws() => Shared = _aside;

        public void Dispose() => Shared = _level;
    }
}

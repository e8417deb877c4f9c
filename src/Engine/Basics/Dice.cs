namespace Engine;

/// <summary>The one source of chance. The host seeds it, so the same seed and script give the same run.</summary>
public static class Dice
{
    public static Random Shared { get; private set; } = Seeded(0);

    public static float Between(float low, float high) => low + (high - low) * Shared.NextSingle();

    internal static void Seed(int seed) => Shared = Seeded(seed);

    static Random Seeded(int seed) => new(seed);
}

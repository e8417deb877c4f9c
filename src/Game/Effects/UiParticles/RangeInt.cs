namespace Mirevale.Effects.UiParticles;

public readonly record struct RangeInt(int Min, int Max)
{
    /// <summary>A random value from the range, re-rolled on every read. Excludes the maximum unless it equals the minimum.</summary>
    public int Value => MRandom.Range(Min, Max);
}

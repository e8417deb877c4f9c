namespace Mirevale.Effects.UiParticles;

public readonly record struct RangeInt(int Min, int Max)
{
    /// <summary>A new random value on every read. Excludes the maximum unless it equals the minimum.</summary>
    public int Value => MRandom.Range(Min, Max);
}

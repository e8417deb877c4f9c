namespace Mirevale.Effects.UiParticles;

public readonly record struct RangeInt(int Min, int Max)
{
    /// <summary>Another one at every read; never the highest, unless it equals the lowest.</summary>
    public int Value => MRandom.Range(Min, Max);
}

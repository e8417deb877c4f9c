namespace Mirevale.Effects.UiParticles;

public readonly record struct RangeFloat(float Min, float Max)
{
    /// <summary>A random value from the range, re-rolled on every read.</summary>
    public float Value => MRandom.Range(Min, Max);
}

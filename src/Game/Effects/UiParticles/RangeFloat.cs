namespace Mirevale.Effects.UiParticles;

public readonly record struct RangeFloat(float Min, float Max)
{
    /// <summary>Another one at every read.</summary>
    public float Value => MRandom.Range(Min, Max);
}

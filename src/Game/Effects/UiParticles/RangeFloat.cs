namespace Mirevale.Effects.UiParticles;

public readonly record struct RangeFloat(float Min, float Max)
{
    /// <summary>A new random value from the range on every read.</summary>
    public float Value => MRandom.Range(Min, Max);
}

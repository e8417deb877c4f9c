namespace Mirevale.Core.Values;

/// <summary>A number that is drawn anew at every read.</summary>
public class ValueRangeFloat
{
    public float Min;
    public float Max;

    /// <summary>Every second draw, on average, is negated.</summary>
    public bool RandomSign;

    public float Value => RandomSign ? MRandom.SignedRange(Min, Max) : MRandom.Range(Min, Max);
}

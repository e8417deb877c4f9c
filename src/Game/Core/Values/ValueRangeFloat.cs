namespace Mirevale.Core.Values;

/// <summary>A range of numbers. <see cref="Value"/> returns a different random number from the range each time.</summary>
public class ValueRangeFloat
{
    public float Min;
    public float Max;
    public bool RandomSign;

    public float Value => RandomSign ? MRandom.SignedRange(Min, Max) : MRandom.Range(Min, Max);
}

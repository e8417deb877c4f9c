namespace Mirevale.Core.Values;

/// <summary>Returns a different random number each time it is read.</summary>
public class ValueRangeFloat
{
    public float Min;
    public float Max;
    public bool RandomSign;   // negate half of the numbers

    public float Value => RandomSign ? MRandom.SignedRange(Min, Max) : MRandom.Range(Min, Max);
}

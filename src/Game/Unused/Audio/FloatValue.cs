namespace Mirevale.Unused.Audio;

/// <summary>A constant, or a random value from a range.</summary>
public class FloatValue
{
    public enum ValueType
    {
        Constant,
        RandomRange,
    }

    public ValueType Type;
    public float Constant;
    public float Min;
    public float Max;

    public float Draw() => Type == ValueType.RandomRange ? MRandom.Range(Min, Max) : Constant;
}

namespace Mirevale.Unused.Audio;

/// <summary>A number, or a range to draw one from.</summary>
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

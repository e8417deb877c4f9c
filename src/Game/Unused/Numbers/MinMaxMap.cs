namespace Mirevale.Unused.Numbers;

/// <summary>Maps one range to another, e.g. the speed of a car to the volume of its tyres.</summary>
public class MinMaxMap
{
    public Vector2 InputRange;
    public Vector2 OutputRange;

    public float Lerp(float value) => Map(value, InputRange, OutputRange);

    public float InverseLerp(float value) => Map(value, OutputRange, InputRange);

    static float Map(float value, Vector2 inputRange, Vector2 outputRange) =>
        outputRange.Evaluate(inputRange.X == inputRange.Y ? 0 : (value - inputRange.X) / (inputRange.Y - inputRange.X));
}

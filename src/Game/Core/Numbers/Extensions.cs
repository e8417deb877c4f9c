using Mirevale.Data;

namespace Mirevale.Core.Numbers;

public static class Extensions
{
    /// <summary>Interpolates from the vector's X to its Y. The value is clamped between 0 and 1.</summary>
    public static float Evaluate(this Vector2 v, float value) => float.Lerp(v.X, v.Y, Math.Clamp(value, 0, 1));

    /// <summary>Returns the point at a fraction of the rectangle's size. (0, 0) is the bottom left corner.</summary>
    public static Vector2 TransformPercent(this Box rect, float px, float py) => rect.Low + rect.Size * new Vector2(px, py);

    /// <summary>Copies a value by converting it to JSON and back.</summary>
    public static T DeepClone<T>(this T value) where T : notnull => JsonUtils.Serializer.DeepCopy(value);
}

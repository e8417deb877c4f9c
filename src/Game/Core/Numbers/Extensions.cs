using Mirevale.Data;

namespace Mirevale.Core.Numbers;

public static class Extensions
{
    /// <summary>Interpolates between the vector's X and Y. <paramref name="value"/> is clamped to the range from 0 to 1.</summary>
    public static float Evaluate(this Vector2 v, float value) => float.Lerp(v.X, v.Y, Math.Clamp(value, 0, 1));

    /// <summary>Converts a relative position in the rectangle to a point. (0, 0) is the bottom left corner, (1, 1) the top right.</summary>
    public static Vector2 TransformPercent(this Box rect, float px, float py) => rect.Low + rect.Size * new Vector2(px, py);

    /// <summary>Copies a value by converting it to JSON and back.</summary>
    public static T DeepClone<T>(this T value) where T : notnull => JsonUtils.Serializer.DeepCopy(value);
}

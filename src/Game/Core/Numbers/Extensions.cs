using Mirevale.Data;

namespace Mirevale.Core.Numbers;

public static class Extensions
{
    /// <summary>From X at 0 to Y at 1, and no further.</summary>
    public static float Evaluate(this Vector2 v, float value) => float.Lerp(v.X, v.Y, Math.Clamp(value, 0, 1));

    /// <summary>(0, 0) is the bottom-left corner and (1, 1) the top-right one; there are points beyond.</summary>
    public static Vector2 TransformPercent(this Box rect, float px, float py) => rect.Low + rect.Size * new Vector2(px, py);

    /// <summary>As deep as the value's JSON.</summary>
    public static T DeepClone<T>(this T value) where T : notnull => JsonUtils.Serializer.DeepCopy(value);
}

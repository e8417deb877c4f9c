using System.Numerics;

namespace Engine;

/// <summary>Directions and angles in the plane; angles in degrees, counter-clockwise.</summary>
public static class Geometry
{
    const float MinLength = 1e-5f, PerRadian = 180 / MathF.PI;

    /// <summary>The direction at length 1, or zero for what is too short to have one.</summary>
    public static Vector2 Normalize(Vector2 v) => v.Length() is var length && length < MinLength ? default : v / length;

    /// <summary>In (−180, 180]; 0 for zero.</summary>
    public static float AngleOf(Vector2 v) => v == default ? 0 : NormalizeAngle(MathF.Atan2(v.Y, v.X) * PerRadian);

    public static Vector2 Direction(float angle)
    {
        (float sin, float cos) = MathF.SinCos(angle / PerRadian);
        return new(cos, sin);
    }

    public static Vector2 Rotate(Vector2 v, float angle)
    {
        if (angle == 0)
            return v;
        Vector2 d = Direction(angle);
        return new(v.X * d.X - v.Y * d.Y, v.X * d.Y + v.Y * d.X);
    }

    /// <summary>The same direction as an angle in (−180, 180].</summary>
    public static float NormalizeAngle(float angle)
    {
        angle = MathF.IEEERemainder(angle, 360);
        return angle <= -180 ? 180 : angle;
    }
}

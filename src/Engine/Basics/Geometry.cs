using System.Numerics;

namespace Engine;

/// <summary>Helpers for 2D directions and angles. Angles are in degrees and increase counter-clockwise.</summary>
public static class Geometry
{
    const float MinLength = 1e-5f, PerRadian = 180 / MathF.PI;

    /// <summary>Returns the unit vector, or zero if the vector is too short to have a direction.</summary>
    public static Vector2 Normalize(Vector2 v) => v.Length() is var length && length < MinLength ? default : v / length;

    /// <summary>Returns the vector's angle in (−180, 180], or 0 for the zero vector.</summary>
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

    /// <summary>Returns the equivalent angle in (−180, 180].</summary>
    public static float NormalizeAngle(float angle)
    {
        angle = MathF.IEEERemainder(angle, 360);
        return angle <= -180 ? 180 : angle;
    }
}

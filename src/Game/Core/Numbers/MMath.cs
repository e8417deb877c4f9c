namespace Mirevale.Core.Numbers;

/// <summary>Geometry helpers for line segments and triangles.</summary>
public static class MMath
{
    /// <summary>Returns the point on segment ab closest to p.</summary>
    public static Vector2 ProjectOnSegment(Vector2 a, Vector2 b, Vector2 p)
    {
        Vector2 ab = b - a;
        return a == b ? a : a + ab * Math.Clamp(Vector2.Dot(p - a, ab) / ab.LengthSquared(), 0, 1);
    }

    public static float DistanceToSegment(Vector2 a, Vector2 b, Vector2 p) => Vector2.Distance(p, ProjectOnSegment(a, b, p));

    public static float TriangleArea(Vector2 p1, Vector2 p2, Vector2 p3) =>
        Math.Abs(Vector2.Cross(p2 - p1, p3 - p1)) / 2;
}

using System.Numerics;

namespace Engine;

public static class Polygon
{
    /// <summary>Returns triangle indices that fill the outline, regardless of its winding order. If the outline intersects itself, the result is only approximate.</summary>
    public static ushort[] Triangulate(ReadOnlySpan<Vector2> outline)
    {
        var triangles = new List<ushort>();
        var remaining = new List<ushort>(Enumerable.Range(0, outline.Length).Select(i => (ushort)i));
        if (IsClockwise(outline))
            remaining.Reverse();
        while (remaining.Count >= 3)
        {
            int ear = FindEar(remaining, outline);
            triangles.AddRange([remaining[Previous(ear, remaining)], remaining[ear], remaining[Next(ear, remaining)]]);
            remaining.RemoveAt(ear);
        }
        return [.. triangles];
    }

    /// <summary>Returns the index of a corner that can be cut off, or 0 if the outline intersects itself.</summary>
    static int FindEar(List<ushort> remaining, ReadOnlySpan<Vector2> outline)
    {
        for (int i = 0; i < remaining.Count; i++)
        {
            Vector2 a = outline[remaining[Previous(i, remaining)]], b = outline[remaining[i]], c = outline[remaining[Next(i, remaining)]];
            if (GetOrientation(a, b, c) > 0 && IsEmpty(a, b, c, remaining, outline))
                return i;
        }
        return 0;
    }

    /// <summary>Returns whether no other corner is inside the triangle.</summary>
    static bool IsEmpty(Vector2 a, Vector2 b, Vector2 c, List<ushort> remaining, ReadOnlySpan<Vector2> outline)
    {
        foreach (ushort other in remaining)
        {
            Vector2 p = outline[other];
            if (p != a && p != b && p != c && GetOrientation(a, b, p) >= 0 && GetOrientation(b, c, p) >= 0 && GetOrientation(c, a, p) >= 0)
                return false;
        }
        return true;
    }

    public static bool IsClockwise(ReadOnlySpan<Vector2> outline)
    {
        float twiceArea = 0;
        for (int i = 0; i < outline.Length; i++)
            twiceArea += Vector2.Cross(outline[i], outline[(i + 1) % outline.Length]);
        return twiceArea < 0;
    }

    static int Previous(int i, List<ushort> remaining) => (i + remaining.Count - 1) % remaining.Count;
    static int Next(int i, List<ushort> remaining) => (i + 1) % remaining.Count;

    /// <summary>Returns a positive number if the path from `a` through `b` to `c` turns left.</summary>
    static float GetOrientation(Vector2 a, Vector2 b, Vector2 c) => Vector2.Cross(b - a, c - b);
}

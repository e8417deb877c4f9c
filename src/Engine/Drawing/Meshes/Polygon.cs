using System.Numerics;

namespace Engine;

public static class Polygon
{
    /// <summary>Returns triangle indices that fill the outline, regardless of its winding order. If the outline intersects itself, the result is only approximate.</summary>
    public static ushort[] Triangulate(ReadOnlySpan<Vector2> outline)
    {
        var triangles = new List<ushort>();
        var left = new List<ushort>(Enumerable.Range(0, outline.Length).Select(i => (ushort)i));
        if (IsClockwise(outline))
            left.Reverse();
        while (left.Count >= 3)
        {
            int ear = FindEar(left, outline);
            triangles.AddRange([left[Previous(ear, left)], left[ear], left[Next(ear, left)]]);
            left.RemoveAt(ear);
        }
        return [.. triangles];
    }

    /// <summary>Returns the index of a corner that can be clipped, or 0 if the outline intersects itself.</summary>
    static int FindEar(List<ushort> left, ReadOnlySpan<Vector2> outline)
    {
        for (int i = 0; i < left.Count; i++)
        {
            Vector2 a = outline[left[Previous(i, left)]], b = outline[left[i]], c = outline[left[Next(i, left)]];
            if (Turn(a, b, c) > 0 && IsEmpty(a, b, c, left, outline))
                return i;
        }
        return 0;
    }

    /// <summary>Returns whether no other corner is inside the triangle.</summary>
    static bool IsEmpty(Vector2 a, Vector2 b, Vector2 c, List<ushort> left, ReadOnlySpan<Vector2> outline)
    {
        foreach (ushort other in left)
        {
            Vector2 p = outline[other];
            if (p != a && p != b && p != c && Turn(a, b, p) >= 0 && Turn(b, c, p) >= 0 && Turn(c, a, p) >= 0)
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

    static int Previous(int i, List<ushort> left) => (i + left.Count - 1) % left.Count;
    static int Next(int i, List<ushort> left) => (i + 1) % left.Count;

    /// <summary>Returns a positive number if the path from a through b to c turns left.</summary>
    static float Turn(Vector2 a, Vector2 b, Vector2 c) => Vector2.Cross(b - a, c - b);
}

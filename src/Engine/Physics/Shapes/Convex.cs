using System.Numerics;

namespace Engine;

/// <summary>Measures convex outlines, which can also be just an edge or a single corner. Corners are in counter-clockwise order. Doesn't allocate.</summary>
static class Convex
{
    public static float Area(ReadOnlySpan<Vector2> corners)
    {
        float sum = 0;
        for (int i = 0; i < corners.Length; i++)
            sum += Vector2.Cross(corners[i] - corners[0], corners[(i + 1) % corners.Length] - corners[0]);
        return sum / 2;
    }

    /// <summary>Returns the area and centre of the part inside a box. The outline must have at least three corners.</summary>
    public static float GetAreaIn(ReadOnlySpan<Vector2> corners, Box box, out Vector2 center)
    {
        int maxCorners = 8 * corners.Length;   // each of the four cuts adds at most half as many corners again
        Span<Vector2> buffer = stackalloc Vector2[maxCorners], otherBuffer = stackalloc Vector2[maxCorners];
        ReadOnlySpan<Vector2> part = ClipAbove(corners, Vector2.UnitY, box.High.Y, buffer);
        part = ClipAbove(part, -Vector2.UnitY, -box.Low.Y, otherBuffer);
        part = ClipAbove(part, Vector2.UnitX, box.High.X, buffer);
        part = ClipAbove(part, -Vector2.UnitX, -box.Low.X, otherBuffer);
        float area = 0;
        center = default;
        for (int i = 2; i < part.Length; i++)
        {
            float triangle = Vector2.Cross(part[i - 1] - part[0], part[i] - part[0]) / 2;
            area += triangle;
            center += (part[0] + part[i - 1] + part[i]) / 3 * triangle;
        }
        if (area > 0)
            center /= area;
        return area;
    }

    /// <summary>Returns the width of the narrowest slit the outline would fit through.</summary>
    public static float Width(ReadOnlySpan<Vector2> corners)
    {
        float narrowest = float.MaxValue;
        Vector2 from = corners[^1];
        foreach (Vector2 to in corners)
        {
            Vector2 direction = Geometry.Normalize(to - from);
            float widest = 0;
            foreach (Vector2 corner in corners)
                widest = MathF.Max(widest, Vector2.Cross(direction, corner - from));
            narrowest = MathF.Min(narrowest, widest);
            from = to;
        }
        return narrowest;
    }

    /// <summary>Returns the nearest point of the outline, or the point itself if it is inside.</summary>
    public static Vector2 ClosestPoint(ReadOnlySpan<Vector2> corners, Vector2 point)
    {
        Vector2 best = point;
        float minDistance = float.MaxValue;
        bool inside = corners.Length > 2;
        Vector2 from = corners[^1];
        foreach (Vector2 to in corners)
        {
            inside &= Vector2.Cross(to - from, point - from) >= 0;
            Vector2 candidate = ClosestPointOnSegment(from, to, point);
            if (Vector2.DistanceSquared(candidate, point) is var distance && distance < minDistance)
                (best, minDistance) = (candidate, distance);
            from = to;
        }
        return inside ? point : best;
    }

    /// <summary>Returns whether two outlines overlap. Each is enlarged by its radius, but keeps its sharp corners.</summary>
    public static bool Overlap(ReadOnlySpan<Vector2> a, float radiusA, ReadOnlySpan<Vector2> b, float radiusB)
    {
        float margin = radiusA + radiusB;
        if (a.Length == 1)
            return Vector2.DistanceSquared(ClosestPoint(b, a[0]), a[0]) <= margin * margin;
        if (b.Length == 1)
            return Vector2.DistanceSquared(ClosestPoint(a, b[0]), b[0]) <= margin * margin;
        return !HasEdgeBetween(a, b, margin) && !HasEdgeBetween(b, a, margin);
    }

    /// <summary>Returns whether the other outline is completely outside one of this outline's edges, by more than `margin`.</summary>
    static bool HasEdgeBetween(ReadOnlySpan<Vector2> outline, ReadOnlySpan<Vector2> other, float margin)
    {
        Vector2 from = outline[^1];
        foreach (Vector2 to in outline)
        {
            bool allOutside = true;
            float gap = margin * Vector2.Distance(from, to);
            foreach (Vector2 corner in other)
                allOutside &= Vector2.Cross(to - from, corner - from) < -gap;
            if (allOutside)
                return true;
            from = to;
        }
        return false;
    }

    /// <summary>Returns what is left of an outline when everything above a height is cut off. `up` can be any direction.</summary>
    static ReadOnlySpan<Vector2> ClipAbove(ReadOnlySpan<Vector2> corners, Vector2 up, float height, Span<Vector2> buffer)
    {
        int count = 0;
        Vector2 from = corners.IsEmpty ? default : corners[^1];
        foreach (Vector2 to in corners)
        {
            float start = Vector2.Dot(from, up), end = Vector2.Dot(to, up);
            if (start <= height != end <= height)
                buffer[count++] = Vector2.Lerp(from, to, (height - start) / (end - start));
            if (end <= height)
                buffer[count++] = to;
            from = to;
        }
        return buffer[..count];
    }

    static Vector2 ClosestPointOnSegment(Vector2 from, Vector2 to, Vector2 point)
    {
        Vector2 direction = to - from;
        float length = direction.LengthSquared();
        return length == 0 ? from : from + direction * Math.Clamp(Vector2.Dot(point - from, direction) / length, 0, 1);
    }
}

using System.Numerics;
using nkast.Aether.Physics2D.Collision.Shapes;
using nkast.Aether.Physics2D.Common;
using Vector2 = System.Numerics.Vector2;

namespace Engine;

/// <summary>
/// The building block of shapes: a convex outline in counter-clockwise order, a single corner with a radius, or a line of edges, which is closed if it
/// ends where it starts.
/// </summary>
readonly record struct ShapePiece(Vector2[] Corners, float Radius = 0, bool IsLine = false)
{
    /// <summary>The solver's limit for the corners of a piece. Shapes with more corners are split.</summary>
    public const int MaxCorners = 8;

    const float MinRadius = 0.01f, MinArea = 1e-6f;   // metres and m²

    /// <summary>Enlarges the polygon that replaces a circle, so that its corners are as far outside the circle as its edges are inside it.</summary>
    const float RimScale = 1.013f;

    public bool IsClosedLine => IsLine && Corners[0] == Corners[^1];

    /// <summary>The width of the narrowest part. Lines have none.</summary>
    public float Width => IsLine ? 0 : Convex.Width(Corners) + 2 * Radius;

    /// <summary>Each edge of a line is a part of its own; anything else is a single part.</summary>
    public int PartCount => IsLine ? Corners.Length - 1 : 1;
    public ReadOnlySpan<Vector2> GetPart(int index) => IsLine ? Corners.AsSpan(index, 2) : Corners;

    /// <summary>Returns the nearest point of the piece, or the point itself if it is inside.</summary>
    public Vector2 ClosestPoint(Vector2 point)
    {
        Vector2 best = point;
        float minDistance = float.MaxValue;
        for (int i = 0; i < PartCount; i++)
        {
            Vector2 candidate = Convex.ClosestPoint(GetPart(i), point);
            if (Vector2.DistanceSquared(candidate, point) is var distance && distance < minDistance)
                (best, minDistance) = (candidate, distance);
        }
        return minDistance <= Radius * Radius ? point : best + Geometry.Normalize(point - best) * Radius;
    }

    /// <summary>Returns whether a point is inside the piece. A closed line contains everything it encloses.</summary>
    public bool Contains(Vector2 point)
    {
        if (!IsLine)
            return ClosestPoint(point) == point;
        bool inside = false;
        for (int i = 1; i < Corners.Length && IsClosedLine; i++)
        {
            Vector2 a = Corners[i - 1], b = Corners[i];
            if (a.Y > point.Y != b.Y > point.Y && point.X < a.X + (b.X - a.X) * (point.Y - a.Y) / (b.Y - a.Y))
                inside = !inside;
        }
        return inside;
    }

    /// <summary>Transforms the piece into its body's local space. A circle that doesn't stay round becomes two polygons.</summary>
    public ShapePiece[] Transformed(Matrix3x2 matrix)
    {
        float width = new Vector2(matrix.M11, matrix.M12).Length(), height = new Vector2(matrix.M21, matrix.M22).Length();
        if (Radius > 0 && MathF.Abs(width - height) > 0.1f * MathF.Max(width, height))
            return [.. CreateHalf(0).Transformed(matrix), .. CreateHalf(180).Transformed(matrix)];
        Vector2[] corners = Array.ConvertAll(Corners, c => Vector2.Transform(c, matrix));
        if (matrix.GetDeterminant() < 0)
            Array.Reverse(corners);
        return [this with { Corners = corners, Radius = Radius * MathF.Max(width, height) }];
    }

    /// <summary>Returns the corners in world space. Circles are approximated by a polygon.</summary>
    public ReadOnlySpan<Vector2> GetWorldOutline(Span<Vector2> buffer, SolverBody body)
    {
        int count = Radius > 0 ? MaxCorners : Corners.Length;
        for (int i = 0; i < count; i++)
            buffer[i] = body.GetWorldPoint((Radius > 0 ? GetRimPoint(i * 360f / MaxCorners, Radius) : Corners[i]).ToSolver()).ToVector();
        return buffer[..count];
    }

    public SolverShape ToSolver(float density)
    {
        if (IsLine)
            return new ChainShape(ToSolverVertices(IsClosedLine ? Corners[..^1] : Corners), IsClosedLine);
        if (Corners.Length > 1 && Convex.Area(Corners) > MinArea)
            return new PolygonShape(ToSolverVertices(Corners), density);
        return new CircleShape(MathF.Max(Radius, MinRadius), density) { Position = Corners[0].ToSolver() };
    }

    ShapePiece CreateHalf(float start)
    {
        var rim = new Vector2[MaxCorners];
        for (int i = 0; i < MaxCorners; i++)
            rim[i] = GetRimPoint(start + i * 180f / (MaxCorners - 1), Radius * RimScale);
        return new(rim);
    }

    Vector2 GetRimPoint(float angle, float radius) => Corners[0] + Geometry.Direction(angle) * radius;

    public static Vertices ToSolverVertices(IReadOnlyCollection<Vector2> corners) => new(corners.Select(c => c.ToSolver()));
}

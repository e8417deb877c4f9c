using nkast.Aether.Physics2D.Common;
using nkast.Aether.Physics2D.Common.ConvexHull;
using nkast.Aether.Physics2D.Common.Decomposition;
using nkast.Aether.Physics2D.Common.PolygonManipulation;
using Vector2 = System.Numerics.Vector2;

namespace Engine;

/// <summary>The shape of a collider in its object's local space. Nothing is smaller than 2 cm.</summary>
public sealed class Shape
{
    const float MinSize = 0.02f;

    internal readonly ShapePiece[] Pieces;

    Shape(params ShapePiece[] pieces) => Pieces = pieces;

    public static Shape Box(float width, float height, Vector2 position = default, float angle = 0)
    {
        float x = MathF.Max(width, MinSize) / 2, y = MathF.Max(height, MinSize) / 2;
        return new(Outline([new(-x, -y), new(x, -y), new(x, y), new(-x, y)], position, angle));
    }

    public static Shape Circle(float radius, Vector2 position = default) => new(new ShapePiece([position], MathF.Max(radius, MinSize / 2)));

    /// <summary>
    /// Creates an upright capsule. The height includes the rounded ends, which have three edges each, because real circles would cause three times as many
    /// contacts.
    /// </summary>
    public static Shape Capsule(float radius, float height, Vector2 position = default, float angle = 0)
    {
        float r = MathF.Max(radius, MinSize / 2), y = height / 2 - r;
        if (y < MinSize / 2)
            return Circle(MathF.Max(r, height / 2), position);
        float x = r / 2, top = y + r * 0.866f;
        return new(Outline([new(r, -y), new(r, y), new(x, top), new(-x, top), new(-r, y), new(-r, -y), new(-x, -top), new(x, -top)], position, angle));
    }

    /// <summary>Creates a solid shape from any outline, clockwise or not. If the outline crosses itself, its convex hull is used.</summary>
    public static Shape Solid(IEnumerable<Vector2> points, Vector2 position = default, float angle = 0)
    {
        Vector2[] corners = RemoveDuplicates(points, isClosed: true);
        if (corners.Length < 3)
            throw new ArgumentException("A solid needs at least three different corners.", nameof(points));
        if (corners.Length == 3)
            return new(Outline(corners, position, angle));
        return new([.. SplitIntoConvexParts(ShapePiece.ToSolverVertices(corners)).Select(part => Outline([.. part.Select(c => c.ToVector())], position, angle))]);
    }

    /// <summary>Creates a line for terrain. It has no seams that wheels and sliding bodies could get caught on. Objects completely inside a closed line don't touch it.</summary>
    public static Shape Ground(IEnumerable<Vector2> points, bool isClosed = true)
    {
        Vector2[] corners = RemoveDuplicates(points, isClosed);
        if (corners.Length < 2)
            throw new ArgumentException("Ground needs at least two different points.", nameof(points));
        return new(new ShapePiece(isClosed && corners.Length > 2 ? [.. corners, corners[0]] : corners, IsLine: true));
    }

    static ShapePiece Outline(Vector2[] corners, Vector2 position, float angle)
    {
        if (Convex.Area(corners) < 0)
            Array.Reverse(corners);
        return new(Array.ConvertAll(corners, c => position + Geometry.Rotate(c, angle)));
    }

    /// <summary>Removes points that repeat the previous one.</summary>
    static Vector2[] RemoveDuplicates(IEnumerable<Vector2> points, bool isClosed)
    {
        var distinctPoints = new List<Vector2>();
        foreach (Vector2 point in points)
            if (distinctPoints.Count == 0 || AreApart(distinctPoints[^1], point))
                distinctPoints.Add(point);
        while (isClosed && distinctPoints.Count > 1 && !AreApart(distinctPoints[^1], distinctPoints[0]))
            distinctPoints.RemoveAt(distinctPoints.Count - 1);
        return [.. distinctPoints];
    }

    static bool AreApart(Vector2 a, Vector2 b) => Vector2.Distance(a, b) >= MinSize / 2;

    /// <summary>Splits the outline into convex parts with at most 8 corners each, the solver's limit.</summary>
    static List<Vertices> SplitIntoConvexParts(Vertices outline)
    {
        if (!outline.IsSimple())
            outline = GiftWrap.GetConvexHull(outline);
        List<Vertices> triangles = Triangulate.ConvexPartition(outline, TriangulationAlgorithm.Delauny, discardAndFixInvalid: false);
        return SimpleCombiner.PolygonizeTriangles(triangles, tolerance: 0);
    }
}

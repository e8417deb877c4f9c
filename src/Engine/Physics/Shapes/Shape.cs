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

    internal readonly Piece[] Pieces;

    Shape(params Piece[] pieces) => Pieces = pieces;

    public static Shape Box(float width, float height, Vector2 at = default, float turn = 0)
    {
        float x = MathF.Max(width, MinSize) / 2, y = MathF.Max(height, MinSize) / 2;
        return new(Outline([new(-x, -y), new(x, -y), new(x, y), new(-x, y)], at, turn));
    }

    public static Shape Circle(float radius, Vector2 at = default) => new(new Piece([at], MathF.Max(radius, MinSize / 2)));

    /// <summary>
    /// Creates an upright capsule. The height includes the rounded ends, which have three edges each, because real circles would cause three times as many
    /// contacts.
    /// </summary>
    public static Shape Capsule(float radius, float height, Vector2 at = default, float turn = 0)
    {
        float r = MathF.Max(radius, MinSize / 2), y = height / 2 - r;
        if (y < MinSize / 2)
            return Circle(MathF.Max(r, height / 2), at);
        float x = r / 2, top = y + r * 0.866f;
        return new(Outline([new(r, -y), new(r, y), new(x, top), new(-x, top), new(-r, y), new(-r, -y), new(-x, -top), new(x, -top)], at, turn));
    }

    /// <summary>Accepts any outline, clockwise or not. If it crosses itself, its convex hull is used.</summary>
    public static Shape Solid(IEnumerable<Vector2> points, Vector2 at = default, float turn = 0)
    {
        Vector2[] corners = RemoveDuplicates(points, closed: true);
        if (corners.Length < 3)
            throw new ArgumentException("A solid needs three different corners.", nameof(points));
        if (corners.Length == 3)
            return new(Outline(corners, at, turn));
        return new([.. ConvexParts(Piece.Vertices(corners)).Select(part => Outline([.. part.Select(c => c.ToVector())], at, turn))]);
    }

    /// <summary>Creates a line for terrain, without seams for wheels and sliding bodies to get caught on. Objects completely inside don't touch it.</summary>
    public static Shape Ground(IEnumerable<Vector2> points, bool closed = true)
    {
        Vector2[] corners = RemoveDuplicates(points, closed);
        if (corners.Length < 2)
            throw new ArgumentException("A ground needs two different points.", nameof(points));
        return new(new Piece(closed && corners.Length > 2 ? [.. corners, corners[0]] : corners, IsLine: true));
    }

    static Piece Outline(Vector2[] corners, Vector2 at, float turn)
    {
        if (Convex.Area(corners) < 0)
            Array.Reverse(corners);
        return new(Array.ConvertAll(corners, c => at + Geometry.Rotate(c, turn)));
    }

    /// <summary>Leaves out points that repeat the previous one.</summary>
    static Vector2[] RemoveDuplicates(IEnumerable<Vector2> points, bool closed)
    {
        var tidy = new List<Vector2>();
        foreach (Vector2 point in points)
            if (tidy.Count == 0 || AreApart(tidy[^1], point))
                tidy.Add(point);
        while (closed && tidy.Count > 1 && !AreApart(tidy[^1], tidy[0]))
            tidy.RemoveAt(tidy.Count - 1);
        return [.. tidy];
    }

    static bool AreApart(Vector2 a, Vector2 b) => Vector2.Distance(a, b) >= MinSize / 2;

    /// <summary>Splits the outline into convex parts with at most 8 corners each, the solver's limit.</summary>
    static List<Vertices> ConvexParts(Vertices outline)
    {
        if (!outline.IsSimple())
            outline = GiftWrap.GetConvexHull(outline);
        List<Vertices> triangles = Triangulate.ConvexPartition(outline, TriangulationAlgorithm.Delauny, discardAndFixInvalid: false);
        return SimpleCombiner.PolygonizeTriangles(triangles, tolerance: 0);
    }
}

using System.Numerics;

namespace Engine.Tests;

public class PolygonTests
{
    static readonly Vector2[] Square = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)],
        Comb = [new(0, 0), new(5, 0), new(5, 2), new(4, 2), new(4, 1), new(3, 1), new(3, 2), new(2, 2), new(2, 1), new(1, 1), new(1, 2), new(0, 2)],
        WithDuplicates = [new(0, 0), new(1, 0), new(1, 0), new(2, 0), new(2, 1), new(0, 1)],
        SelfIntersecting = [new(0, 0), new(2, 2), new(2, 0), new(0, 2)];

    [Fact]
    public void Triangles_fill_outlines_in_either_direction()
    {
        foreach ((Vector2[] outline, float area) in new[] { (Square, 1f), (Comb, 8f), (WithDuplicates, 2f) })
            foreach (Vector2[] points in new[] { outline, [.. outline.Reverse()] })
                Assert.Equal(area, GetArea(points, Polygon.Triangulate(points)), 4);
        Assert.Equal(6, Polygon.Triangulate(SelfIntersecting).Length);
        Assert.Empty(Polygon.Triangulate(Square.AsSpan(0, 2)));
    }

    /// <summary>Returns the total area of the triangles. Overlaps count twice.</summary>
    static float GetArea(Vector2[] outline, ushort[] triangles) =>
        triangles.Chunk(3).Sum(triangle => MathF.Abs(Vector2.Cross(outline[triangle[1]] - outline[triangle[0]], outline[triangle[2]] - outline[triangle[0]])) / 2);
}

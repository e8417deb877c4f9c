using System.Numerics;

namespace Engine.Tests;

public class PolygonTests
{
    static readonly Vector2[] Square = [new(0, 0), new(1, 0), new(1, 1), new(0, 1)],
        Comb = [new(0, 0), new(5, 0), new(5, 2), new(4, 2), new(4, 1), new(3, 1), new(3, 2), new(2, 2), new(2, 1), new(1, 1), new(1, 2), new(0, 2)],
        WithDoubles = [new(0, 0), new(1, 0), new(1, 0), new(2, 0), new(2, 1), new(0, 1)],
        Bow = [new(0, 0), new(2, 2), new(2, 0), new(0, 2)];

    [Fact]
    public void Triangles_fill_outlines_whichever_way_round()
    {
        foreach ((Vector2[] outline, float area) in new[] { (Square, 1f), (Comb, 8f), (WithDoubles, 2f) })
            foreach (Vector2[] way in new[] { outline, [.. outline.Reverse()] })
                Assert.Equal(area, AreaOf(way, Polygon.Triangulate(way)), 4);
        Assert.Equal(6, Polygon.Triangulate(Bow).Length);
        Assert.Empty(Polygon.Triangulate(Square.AsSpan(0, 2)));
    }

    /// <summary>Overlapping triangles would make it larger than the outline's.</summary>
    static float AreaOf(Vector2[] outline, ushort[] triangles) =>
        triangles.Chunk(3).Sum(t => MathF.Abs(Vector2.Cross(outline[t[1]] - outline[t[0]], outline[t[2]] - outline[t[0]])) / 2);
}

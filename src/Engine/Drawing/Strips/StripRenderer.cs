using System.Numerics;

namespace Engine;

/// <summary>Draws strips with soft edges. Each point becomes a row of four vertices: the two edges and, a pixel further out, two transparent ones.</summary>
static class StripRenderer
{
    static Vertex[] _vertices = [];

    /// <summary>The indices that connect each row to the previous one. They are the same for every strip.</summary>
    static ushort[] _triangles = [];

    /// <param name="pixelWidth">The width of a pixel, in metres.</param>
    public static void Draw(IRenderer renderer, ReadOnlySpan<StripPoint> points, bool closed, float pixelWidth)
    {
        Reserve(points.Length * 2);
        int rows = 0;
        for (int i = 0; i < points.Length; i++)
        {
            StripPoint point = points[i];
            Vector2 before = i > 0 ? point.Position - points[i - 1].Position : closed ? point.Position - points[^2].Position : default;
            Vector2 after = i < points.Length - 1 ? points[i + 1].Position - point.Position : closed ? points[1].Position - point.Position : default;
            (before, after) = (Geometry.Normalize(before), Geometry.Normalize(after));
            if (Vector2.Dot(before, after) < -0.5f)   // hairpin turn: end one direction and start the other
            {
                SetRow(rows++, point, Left(before), pixelWidth);
                SetRow(rows++, point, Left(after), pixelWidth);
            }
            else
            {
                Vector2 side = Left(Geometry.Normalize(before + after));
                SetRow(rows++, point, side / Vector2.Dot(side, Left(before == default ? after : before)), pixelWidth);   // longer at bends, to keep the strip's width constant
            }
        }
        renderer.DrawTriangles(_vertices.AsSpan(0, rows * 4), _triangles.AsSpan(0, (rows - 1) * 18));
    }

    static void SetRow(int row, in StripPoint point, Vector2 side, float pixelWidth)
    {
        float inner = (point.Width - MathF.Min(pixelWidth, point.Width)) / 2, outer = (point.Width + pixelWidth) / 2, soft = (1 - inner / outer) / 2;
        uint color = point.Color.Faded(MathF.Min(1, point.Width / pixelWidth)).Packed, clear = color & 0xFFFFFF;
        Span<Vertex> four = _vertices.AsSpan(row * 4, 4);
        four[0] = new(point.Position + side * outer, clear, new(point.Along, 1));
        four[1] = new(point.Position + side * inner, color, new(point.Along, 1 - soft));
        four[2] = new(point.Position - side * inner, color, new(point.Along, soft));
        four[3] = new(point.Position - side * outer, clear, new(point.Along, 0));
    }

    static void Reserve(int rows)
    {
        if (_vertices.Length >= rows * 4)
            return;
        _vertices = new Vertex[rows * 8];
        var triangles = new List<ushort>();
        for (int row = 1; row < rows * 2; row++)
            for (int at = row * 4; at < row * 4 + 3; at++)
                triangles.AddRange([(ushort)(at - 4), (ushort)at, (ushort)(at + 1), (ushort)(at - 4), (ushort)(at + 1), (ushort)(at - 3)]);
        _triangles = [.. triangles];
    }

    static Vector2 Left(Vector2 direction) => new(-direction.Y, direction.X);
}

using System.Numerics;

namespace Engine;

/// <summary>Draws strips with soft edges. Each point becomes a row of four vertices: one on each edge and, a pixel further out, a transparent one on each side.</summary>
static class StripRenderer
{
    static Vertex[] _vertices = [];

    /// <summary>The indices that connect each row to the previous one. They are the same for every strip.</summary>
    static ushort[] _triangles = [];

    /// <param name="pixelWidth">The width of a pixel, in metres.</param>
    public static void Draw(IRenderer renderer, ReadOnlySpan<StripPoint> points, bool isClosed, float pixelWidth)
    {
        Reserve(points.Length * 2);
        int rows = 0;
        for (int i = 0; i < points.Length; i++)
        {
            StripPoint point = points[i];
            Vector2 previousDirection = i > 0 ? point.Position - points[i - 1].Position : isClosed ? point.Position - points[^2].Position : default;
            Vector2 nextDirection = i < points.Length - 1 ? points[i + 1].Position - point.Position : isClosed ? points[1].Position - point.Position : default;
            (previousDirection, nextDirection) = (Geometry.Normalize(previousDirection), Geometry.Normalize(nextDirection));
            if (Vector2.Dot(previousDirection, nextDirection) < -0.5f)   // hairpin turn: end one direction and start the other
            {
                WriteRow(rows++, point, Left(previousDirection), pixelWidth);
                WriteRow(rows++, point, Left(nextDirection), pixelWidth);
            }
            else
            {
                Vector2 side = Left(Geometry.Normalize(previousDirection + nextDirection));
                WriteRow(rows++, point, side / Vector2.Dot(side, Left(previousDirection == default ? nextDirection : previousDirection)), pixelWidth);   // longer at bends, to keep the strip's width constant
            }
        }
        renderer.DrawTriangles(_vertices.AsSpan(0, rows * 4), _triangles.AsSpan(0, (rows - 1) * 18));
    }

    static void WriteRow(int row, in StripPoint point, Vector2 side, float pixelWidth)
    {
        float inner = (point.Width - MathF.Min(pixelWidth, point.Width)) / 2, outer = (point.Width + pixelWidth) / 2, softFraction = (1 - inner / outer) / 2;
        uint color = point.Color.Faded(MathF.Min(1, point.Width / pixelWidth)).Packed, clear = color & 0xFFFFFF;
        Span<Vertex> vertices = _vertices.AsSpan(row * 4, 4);
        vertices[0] = new(point.Position + side * outer, clear, new(point.Along, 1));
        vertices[1] = new(point.Position + side * inner, color, new(point.Along, 1 - softFraction));
        vertices[2] = new(point.Position - side * inner, color, new(point.Along, softFraction));
        vertices[3] = new(point.Position - side * outer, clear, new(point.Along, 0));
    }

    static void Reserve(int rows)
    {
        if (_vertices.Length >= rows * 4)
            return;
        _vertices = new Vertex[rows * 8];
        var triangles = new List<ushort>();
        for (int row = 1; row < rows * 2; row++)
            for (int vertex = row * 4; vertex < row * 4 + 3; vertex++)
                triangles.AddRange([(ushort)(vertex - 4), (ushort)vertex, (ushort)(vertex + 1), (ushort)(vertex - 4), (ushort)(vertex + 1), (ushort)(vertex - 3)]);
        _triangles = [.. triangles];
    }

    static Vector2 Left(Vector2 direction) => new(-direction.Y, direction.X);
}

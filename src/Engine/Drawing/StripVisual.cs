using System.Numerics;

namespace Engine;

/// <summary>A band along points, with soft edges.</summary>
public abstract class StripVisual : Visual
{
    /// <summary>Points nearer to each other than this give no direction.</summary>
    const float ShortestStep = 1e-4f;
    static StripPoint[] _strip = new StripPoint[64];
    static Vertex[] _vertices = new Vertex[256];
    static ushort[] _indices = new ushort[1152];

    public float Width = 0.1f;

    /// <summary>Times the width, from 0 at the strip's start to 1 at its end.</summary>
    public Curve? WidthCurve;

    /// <summary>From the strip's start to its end.</summary>
    public Gradient? Gradient;
    public Texture? Texture;

    /// <summary>How often the texture stands along the strip.</summary>
    public float Repeats = 1;

    /// <param name="scale">Of the strip's width.</param>
    private protected void Draw(IPainter painter, Camera camera, ReadOnlySpan<Vector2> points, bool closed, float scale)
    {
        int steps = points.Length + (closed ? 1 : 0), count = 0;
        if (_strip.Length < steps) _strip = new StripPoint[steps * 2];
        float length = 0, at = 0;
        for (int i = 1; i < steps; i++) length += Vector2.Distance(points[i - 1], points[i % points.Length]);
        for (int i = 0; i < steps; i++)
        {
            float step = i == 0 ? 0 : Vector2.Distance(points[i - 1], points[i % points.Length]);
            at += step;
            if (i > 0 && step < ShortestStep) continue;
            float share = length > 0 ? at / length : 0;
            _strip[count++] = new(points[i % points.Length], Width * scale * (WidthCurve?.At(share) ?? 1), Gradient is null ? Color : Color * Gradient.At(share), share * Repeats);
        }
        if (count < 2) return;
        if (Texture is not null && Repeats != 1) Texture.Repeats = true;
        painter.Use(Texture, Shader, Values);
        DrawStrip(painter, _strip.AsSpan(0, count), closed, camera.PixelWidth);
    }

    static void DrawStrip(IPainter painter, ReadOnlySpan<StripPoint> points, bool closed, float pixel)
    {
        int rows = 0;
        for (int i = 0; i < points.Length; i++)
        {
            Vector2 before = i > 0 ? points[i].Position - points[i - 1].Position : closed ? points[i].Position - points[^2].Position : default;
            Vector2 after = i < points.Length - 1 ? points[i + 1].Position - points[i].Position : closed ? points[1].Position - points[i].Position : default;
            (before, after) = (Geometry.Unit(before), Geometry.Unit(after));
            if (Vector2.Dot(before, after) < -0.5f)   // a hairpin: both ways end here
            {
                AddRow(rows++, points[i], Left(before), pixel);
                AddRow(rows++, points[i], Left(after), pixel);
            }
            else
            {
                Vector2 side = Left(Geometry.Unit(before + after));
                AddRow(rows++, points[i], side / Vector2.Dot(side, Left(before == default ? after : before)), pixel);   // longer in a bend, so that the band keeps its width
            }
        }
        painter.Triangles(_vertices.AsSpan(0, rows * 4), _indices.AsSpan(0, (rows - 1) * 18));
    }

    /// <summary>Across the band: its two edges, and outside of them, a pixel further, clear points.</summary>
    static void AddRow(int row, in StripPoint p, Vector2 side, float pixel)
    {
        if (_vertices.Length < (row + 1) * 4)
        {
            Array.Resize(ref _vertices, _vertices.Length * 2);
            Array.Resize(ref _indices, _indices.Length * 2);
        }
        float inner = (p.Width - MathF.Min(pixel, p.Width)) / 2, outer = (p.Width + pixel) / 2, edge = (1 - inner / outer) / 2;
        uint color = p.Color.Faded(MathF.Min(1, p.Width / pixel)).Packed, clear = color & 0xFFFFFF;
        int at = row * 4;
        _vertices[at] = new(p.Position + side * outer, clear, new(p.Along, 1));
        _vertices[at + 1] = new(p.Position + side * inner, color, new(p.Along, 1 - edge));
        _vertices[at + 2] = new(p.Position - side * inner, color, new(p.Along, edge));
        _vertices[at + 3] = new(p.Position - side * outer, clear, new(p.Along, 0));
        for (int band = 0; row > 0 && band < 3; band++, at++)
        {
            Span<ushort> six = _indices.AsSpan((row - 1) * 18 + band * 6, 6);
            (six[0], six[1], six[2], six[3], six[4], six[5]) = ((ushort)(at - 4), (ushort)at, (ushort)(at + 1), (ushort)(at - 4), (ushort)(at + 1), (ushort)(at - 3));
        }
    }

    static Vector2 Left(Vector2 way) => new(-way.Y, way.X);
}

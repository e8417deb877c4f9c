using System.Numerics;

namespace Engine;

/// <summary>A band along points, with soft edges.</summary>
public abstract class StripVisual : Visual
{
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
        int count = points.Length + (closed ? 1 : 0);
        if (points.Length < 2) return;
        if (_strip.Length < count) _strip = new StripPoint[count * 2];
        float length = 0, at = 0;
        for (int i = 1; i < count; i++) length += Vector2.Distance(points[i - 1], points[i % points.Length]);
        for (int i = 0; i < count; i++)
        {
            if (i > 0) at += Vector2.Distance(points[i - 1], points[i % points.Length]);
            float share = length > 0 ? at / length : 0;
            _strip[i] = new(points[i % points.Length], Width * scale * (WidthCurve?.At(share) ?? 1), Gradient is null ? Color : Color * Gradient.At(share), share * Repeats);
        }
        if (Texture is not null && Repeats != 1) Texture.Repeats = true;
        painter.Use(Texture, Shader, Values);
        DrawStrip(painter, _strip.AsSpan(0, count), closed, camera.PixelWidth);
    }

    /// <summary>Four vertices a point: the band's two edges, and outside of them, a pixel further, clear ones.</summary>
    static void DrawStrip(IPainter painter, ReadOnlySpan<StripPoint> points, bool closed, float pixel)
    {
        if (_vertices.Length < points.Length * 4)
        {
            _vertices = new Vertex[points.Length * 8];
            _indices = new ushort[points.Length * 36];
        }
        int index = 0;
        for (int i = 0; i < points.Length; i++)
        {
            StripPoint p = points[i];
            Vector2 before = i > 0 ? p.Position - points[i - 1].Position : closed ? p.Position - points[^2].Position : default;
            Vector2 after = i < points.Length - 1 ? points[i + 1].Position - p.Position : closed ? points[1].Position - p.Position : default;
            Vector2 side = Side(Geometry.Unit(before), Geometry.Unit(after));
            float soft = MathF.Min(pixel, p.Width) / 2, inner = p.Width / 2 - soft, outer = p.Width / 2 + pixel / 2;
            uint color = p.Color.Faded(MathF.Min(1, p.Width / pixel)).Packed, clear = color & 0xFFFFFF;
            float edge = outer > 0 ? (1 - inner / outer) / 2 : 0;
            _vertices[i * 4] = new(p.Position + side * outer, clear, new(p.Along, 1));
            _vertices[i * 4 + 1] = new(p.Position + side * inner, color, new(p.Along, 1 - edge));
            _vertices[i * 4 + 2] = new(p.Position - side * inner, color, new(p.Along, edge));
            _vertices[i * 4 + 3] = new(p.Position - side * outer, clear, new(p.Along, 0));
            for (int band = 0; i > 0 && band < 3; band++)
            {
                int a = i * 4 + band - 4, b = a + 4;
                foreach (int corner in (ReadOnlySpan<int>)[a, b, b + 1, a, b + 1, a + 1]) _indices[index++] = (ushort)corner;
            }
        }
        painter.Triangles(_vertices.AsSpan(0, points.Length * 4), _indices.AsSpan(0, index));
    }

    /// <summary>To the left of the way, longer in a bend so that the band keeps its width; not beyond twice, or hairpins would grow spikes.</summary>
    static Vector2 Side(Vector2 before, Vector2 after)
    {
        Vector2 straight = before == default ? after : before, way = Geometry.Unit(before + after);
        if (way == default) way = straight;
        Vector2 side = new(-way.Y, way.X);
        return side / MathF.Max(0.5f, Vector2.Dot(side, new(-straight.Y, straight.X)));
    }
}

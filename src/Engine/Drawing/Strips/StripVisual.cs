using System.Numerics;

namespace Engine;

/// <summary>A strip along a series of points, with soft edges.</summary>
public abstract class StripVisual : Visual
{
    /// <summary>Points closer together than this are skipped, because their direction is unreliable.</summary>
    const float MinPointDistance = 1e-4f;

    static StripPoint[] _strip = new StripPoint[64];

    public float Width = 0.1f;

    /// <summary>A multiplier for the width, from the strip's start (0) to its end (1).</summary>
    public Curve? WidthCurve;

    /// <summary>A multiplier for the colour, from the strip's start to its end.</summary>
    public Gradient? Gradient;
    public Texture? Texture;

    /// <summary>How many times the texture repeats along the strip.</summary>
    public float Repeats = 1;

    /// <param name="scale">Multiplies the strip's width.</param>
    private protected void Draw(IRenderer renderer, Camera camera, ReadOnlySpan<Vector2> points, bool isClosed, float scale)
    {
        if (points.IsEmpty)
            return;
        ReadOnlySpan<StripPoint> strip = BuildStrip(points, isClosed, scale);
        if (strip.Length < 2)
            return;
        if (Texture is not null && Repeats != 1)
            Texture.Repeats = true;
        renderer.Use(Texture, Shader, Values);
        StripRenderer.Draw(renderer, strip, isClosed, camera.PixelWidth);
    }

    /// <summary>Returns the strip's points. A closed strip repeats its first point at the end.</summary>
    ReadOnlySpan<StripPoint> BuildStrip(ReadOnlySpan<Vector2> points, bool isClosed, float scale)
    {
        int pointCount = points.Length + (isClosed ? 1 : 0), count = 0;
        if (_strip.Length < pointCount)
            _strip = new StripPoint[pointCount * 2];
        float length = 0, distance = 0;
        for (int i = 1; i < pointCount; i++)
            length += Vector2.Distance(points[i - 1], points[i % points.Length]);
        for (int i = 0; i < pointCount; i++)
        {
            Vector2 point = points[i % points.Length];
            float stepLength = i == 0 ? 0 : Vector2.Distance(points[i - 1], point);
            distance += stepLength;
            if (i > 0 && stepLength < MinPointDistance)
                continue;
            float fraction = length > 0 ? distance / length : 0;
            _strip[count++] = new(point, Width * scale * (WidthCurve?.Evaluate(fraction) ?? 1), Color * (Gradient?.Evaluate(fraction) ?? Color.White), fraction * Repeats);
        }
        return _strip.AsSpan(0, count);
    }
}

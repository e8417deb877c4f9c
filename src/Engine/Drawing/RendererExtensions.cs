using System.Numerics;

namespace Engine;

static class RendererExtensions
{
    /// <summary>Draws a rectangle ('bounds') with part of the current texture ('area'). 'matrix' transforms the rectangle to world space.</summary>
    public static void DrawQuad(this IRenderer renderer, Box bounds, Box area, in Matrix3x2 matrix, Color color, bool isOpaque = false)
    {
        Span<Vertex> corners = stackalloc Vertex[4];
        WriteCorners(corners, bounds, area, matrix, color);
        renderer.DrawQuads(corners, isOpaque);
    }

    /// <summary>Writes a rectangle's four vertices in the order DrawQuads expects.</summary>
    public static void WriteCorners(Span<Vertex> four, Box bounds, Box area, in Matrix3x2 matrix, Color color)
    {
        uint packed = color.Packed;
        four[0] = new(Vector2.Transform(bounds.Low, matrix), packed, area.Low);
        four[1] = new(Vector2.Transform(new(bounds.Low.X, bounds.High.Y), matrix), packed, new(area.Low.X, area.High.Y));
        four[2] = new(Vector2.Transform(bounds.High, matrix), packed, area.High);
        four[3] = new(Vector2.Transform(new(bounds.High.X, bounds.Low.Y), matrix), packed, new(area.High.X, area.Low.Y));
    }
}

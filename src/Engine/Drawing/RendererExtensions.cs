using System.Numerics;

namespace Engine;

static class RendererExtensions
{
    /// <summary>Draws the rectangle `bounds`, transformed to world space by `matrix`. It shows the part `area` of the current texture.</summary>
    public static void DrawQuad(this IRenderer renderer, Box bounds, Box area, in Matrix3x2 matrix, Color color, bool isOpaque = false)
    {
        Span<Vertex> corners = stackalloc Vertex[4];
        WriteCorners(corners, bounds, area, matrix, color);
        renderer.DrawQuads(corners, isOpaque);
    }

    /// <summary>Writes a rectangle's four vertices: bottom-left, top-left, top-right, bottom-right.</summary>
    public static void WriteCorners(Span<Vertex> corners, Box bounds, Box area, in Matrix3x2 matrix, Color color)
    {
        uint packed = color.Packed;
        corners[0] = new(Vector2.Transform(bounds.Low, matrix), packed, area.Low);
        corners[1] = new(Vector2.Transform(new(bounds.Low.X, bounds.High.Y), matrix), packed, new(area.Low.X, area.High.Y));
        corners[2] = new(Vector2.Transform(bounds.High, matrix), packed, area.High);
        corners[3] = new(Vector2.Transform(new(bounds.High.X, bounds.Low.Y), matrix), packed, new(area.High.X, area.Low.Y));
    }
}

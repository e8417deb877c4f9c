using System.Numerics;

namespace Engine;

static class Painting
{
    /// <summary>A part of the texture in use, shown in a box that 'matrix' takes to the picture.</summary>
    public static void Quad(this IPainter painter, Box place, Box area, in Matrix3x2 matrix, Color color, bool hide = false)
    {
        Span<Vertex> corners = stackalloc Vertex[4];
        Corners(corners, place, area, matrix, color);
        painter.Quads(corners, hide);
    }

    /// <summary>In the order in which quads go.</summary>
    public static void Corners(Span<Vertex> four, Box place, Box area, in Matrix3x2 matrix, Color color)
    {
        uint packed = color.Packed;
        four[0] = new(Vector2.Transform(place.Low, matrix), packed, area.Low);
        four[1] = new(Vector2.Transform(new(place.Low.X, place.High.Y), matrix), packed, new(area.Low.X, area.High.Y));
        four[2] = new(Vector2.Transform(place.High, matrix), packed, area.High);
        four[3] = new(Vector2.Transform(new(place.High.X, place.Low.Y), matrix), packed, new(area.High.X, area.Low.Y));
    }
}

using System.Numerics;

namespace Engine;

static class Painting
{
    /// <summary>A part of the texture in use, shown in a box that 'matrix' takes to the picture.</summary>
    public static void Quad(this IPainter painter, Box place, Box area, in Matrix3x2 matrix, Color color)
    {
        uint packed = color.Packed;
        ReadOnlySpan<Vertex> corners =
        [
            new(Vector2.Transform(place.Low, matrix), packed, area.Low),
            new(Vector2.Transform(new(place.Low.X, place.High.Y), matrix), packed, new(area.Low.X, area.High.Y)),
            new(Vector2.Transform(place.High, matrix), packed, area.High),
            new(Vector2.Transform(new(place.High.X, place.Low.Y), matrix), packed, new(area.High.X, area.Low.Y)),
        ];
        painter.Quads(corners);
    }
}

using System.Numerics;

namespace Engine;

/// <summary>Creates the quads for the visible part of a filled image.</summary>
static class ImageFill
{
    public static void Add(ImageQuads quads, Box area, Box textureArea, float fraction, FillDirection direction, float origin)
    {
        Vector2 low = default, high = Vector2.One;
        switch (direction)
        {
            case FillDirection.Right: high.X = fraction; break;
            case FillDirection.Left: low.X = 1 - fraction; break;
            case FillDirection.Up: high.Y = fraction; break;
            case FillDirection.Down: low.Y = 1 - fraction; break;
            default: AddSector(quads, area, textureArea, fraction, origin, direction == FillDirection.Clockwise ? -1 : 1); return;
        }
        quads.Add(new(area.Low + low * area.Size, area.Low + high * area.Size), new(textureArea.Low + low * textureArea.Size, textureArea.Low + high * textureArea.Size));
    }

    /// <summary>
    /// Adds a triangle for each corner the fill passes. Angles are measured as if the image were square, so that half a turn always shows half of it.
    /// </summary>
    static void AddSector(ImageQuads quads, Box area, Box textureArea, float fraction, float origin, int direction)
    {
        float pastCorner = (origin * direction + 45) % 90, angle = 0;
        for (float corner = 90 - (pastCorner < 0 ? pastCorner + 90 : pastCorner); angle < 360 * fraction; corner += 90)
        {
            Vector2 start = GetEdgePoint(origin + direction * angle);
            angle = Math.Min(corner, 360 * fraction);
            Vector2 end = GetEdgePoint(origin + direction * angle);
            foreach (Vector2 anchor in (ReadOnlySpan<Vector2>)[Anchor.Center, start, end, end])
                quads.AddCorner(area.Low + anchor * area.Size, textureArea.Low + anchor * textureArea.Size);
        }
    }

    static Vector2 GetEdgePoint(float angle)
    {
        Vector2 d = Geometry.Direction(angle);
        return Anchor.Center + d / (2 * Math.Max(Math.Abs(d.X), Math.Abs(d.Y)));
    }
}

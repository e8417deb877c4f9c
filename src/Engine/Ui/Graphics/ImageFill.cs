using System.Numerics;

namespace Engine;

/// <summary>Creates the quads for the visible part of a filled image.</summary>
static class ImageFill
{
    public static void Add(ImageQuads quads, Box area, Box part, float fraction, FillDirection direction, float origin)
    {
        Vector2 low = default, high = Vector2.One;
        switch (direction)
        {
            case FillDirection.Right: high.X = fraction; break;
            case FillDirection.Left: low.X = 1 - fraction; break;
            case FillDirection.Up: high.Y = fraction; break;
            case FillDirection.Down: low.Y = 1 - fraction; break;
            default: AddSector(quads, area, part, fraction, origin, direction == FillDirection.Clockwise ? -1 : 1); return;
        }
        quads.Add(new(area.Low + low * area.Size, area.Low + high * area.Size), new(part.Low + low * part.Size, part.Low + high * part.Size));
    }

    /// <summary>Adds a triangle for each corner along the way. Angles are measured as if the image were square, so half a turn always shows half of it.</summary>
    static void AddSector(ImageQuads quads, Box area, Box part, float fraction, float origin, int direction)
    {
        float pastCorner = (origin * direction + 45) % 90, turned = 0;
        for (float corner = 90 - (pastCorner < 0 ? pastCorner + 90 : pastCorner); turned < 360 * fraction; corner += 90)
        {
            Vector2 from = OnEdge(origin + direction * turned);
            turned = Math.Min(corner, 360 * fraction);
            Vector2 to = OnEdge(origin + direction * turned);
            foreach (Vector2 anchor in (ReadOnlySpan<Vector2>)[Anchor.Center, from, to, to])
                quads.AddCorner(area.Low + anchor * area.Size, part.Low + anchor * part.Size);
        }
    }

    static Vector2 OnEdge(float angle)
    {
        Vector2 d = Geometry.Direction(angle);
        return Anchor.Center + d / (2 * Math.Max(Math.Abs(d.X), Math.Abs(d.Y)));
    }
}

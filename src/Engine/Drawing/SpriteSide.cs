using System.Numerics;

namespace Engine;

/// <summary>One direction of a sprite that fills a box.</summary>
/// <param name="from">Of the box, to 'to'; and of the texture, 'areaFrom' to 'areaTo'.</param>
/// <param name="length">Of the whole sprite, measured like the box; so are the borders at its two ends.</param>
readonly struct SpriteSide(SpriteMode mode, float from, float to, float areaFrom, float areaTo, float length, float low, float high)
{
    public int Count =>
        mode switch { SpriteMode.Sliced => 3, SpriteMode.Tiled => Math.Max(1, (int)MathF.Ceiling((to - from) / length - 1e-3f)), _ => 1 };

    /// <summary>Where it goes, and its part of the texture; each from X to Y.</summary>
    public (Vector2 Place, Vector2 Area) Piece(int i)
    {
        if (mode == SpriteMode.Plain)
            return (new(from, to), new(areaFrom, areaTo));
        float perLength = (areaTo - areaFrom) / length;
        if (mode == SpriteMode.Tiled)
        {
            float start = from + i * length, end = MathF.Min(start + length, to);
            return (new(start, end), new(areaFrom, areaFrom + (end - start) * perLength));
        }
        float fits = MathF.Min(1, (to - from) / MathF.Max(low + high, 1e-6f));   // borders that don't both fit shrink alike
        return i switch
        {
            0 => (new(from, from + low * fits), new(areaFrom, areaFrom + low * perLength)),
            1 => (new(from + low * fits, to - high * fits), new(areaFrom + low * perLength, areaTo - high * perLength)),
            _ => (new(to - high * fits, to), new(areaTo - high * perLength, areaTo)),
        };
    }
}

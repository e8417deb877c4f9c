using System.Numerics;

namespace Engine;

/// <summary>One direction of a sprite that fills a box: a border at either end, and what lies between them once or repeated.</summary>
readonly struct SpriteAxis
{
    readonly float _from, _to, _low, _high, _tile;
    readonly float _areaFrom, _areaLow, _areaHigh, _areaTo;
    readonly int _repeats;

    /// <param name="from">Of the box, to 'to'; and of the texture, 'areaFrom' to 'areaTo'.</param>
    /// <param name="length">Of the whole sprite, measured like the box; so are the borders at its two ends.</param>
    public SpriteAxis(SpriteMode mode, float from, float to, float areaFrom, float areaTo, float length, float low, float high)
    {
        float perLength = (areaTo - areaFrom) / length, fits = MathF.Min(1, (to - from) / MathF.Max(low + high, 1e-6f));   // borders that don't both fit shrink alike
        _from = from;
        _to = to;
        _low = low * fits;
        _high = high * fits;
        _areaFrom = areaFrom;
        _areaLow = areaFrom + low * perLength;
        _areaHigh = areaTo - high * perLength;
        _areaTo = areaTo;
        float between = to - from - _low - _high, drawn = length - low - high;
        _repeats = mode switch
        {
            SpriteMode.Tiled => Math.Max(1, (int)MathF.Ceiling(between / drawn - 1e-3f)),
            SpriteMode.Framed when drawn > 0 => Math.Max(1, (int)MathF.Round(between / drawn)),
            _ => 1,
        };
        _tile = mode == SpriteMode.Tiled ? drawn : between / _repeats;
    }

    /// <summary>Its pieces that lie between two places: from the first to before the last. Number 0 is the lower border.</summary>
    public (int From, int To) PiecesBetween(float low, float high)
    {
        float start = _from + _low, tile = MathF.Max(_tile, 1e-6f);
        int first = _low > 0 ? 0 : 1, end = _high > 0 ? _repeats + 2 : _repeats + 1;
        return ((int)Math.Clamp(MathF.Floor((low - start) / tile) + 1, first, end), (int)Math.Clamp(MathF.Ceiling((high - start) / tile) + 1, first, end));
    }

    /// <summary>Where it goes, and its part of the texture; each from X to Y.</summary>
    public (Vector2 Place, Vector2 Area) Piece(int i)
    {
        if (i == 0)
            return (new(_from, _from + _low), new(_areaFrom, _areaLow));
        if (i > _repeats)
            return (new(_to - _high, _to), new(_areaHigh, _areaTo));
        float start = _from + _low + (i - 1) * _tile, fraction = MathF.Min(1, (_to - start) / MathF.Max(_tile, 1e-6f));
        return (new(start, start + fraction * _tile), new(_areaLow, _areaLow + fraction * (_areaHigh - _areaLow)));
    }
}

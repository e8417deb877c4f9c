using System.Numerics;

namespace Engine;

/// <summary>One axis of a sprite that fills a box: a border at each end, and a centre that stretches or repeats.</summary>
readonly struct SpriteAxis
{
    readonly float _from, _to, _low, _high, _tile;
    readonly float _areaFrom, _areaLow, _areaHigh, _areaTo;
    readonly int _repeats;

    /// <param name="from">The start of the box, which ends at 'to'. The texture area runs from 'areaFrom' to 'areaTo'.</param>
    /// <param name="length">The sprite's natural length in the box's units, including the borders 'low' and 'high'.</param>
    public SpriteAxis(SpriteMode mode, float from, float to, float areaFrom, float areaTo, float length, float low, float high)
    {
        float perLength = (areaTo - areaFrom) / length, fits = MathF.Min(1, (to - from) / MathF.Max(low + high, 1e-6f));   // if the borders don't both fit, shrink them by the same factor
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

    /// <summary>Returns the range of pieces between two positions, with an exclusive end. Piece 0 is the lower border.</summary>
    public (int From, int To) PiecesBetween(float low, float high)
    {
        float start = _from + _low, tile = MathF.Max(_tile, 1e-6f);
        int first = _low > 0 ? 0 : 1, end = _high > 0 ? _repeats + 2 : _repeats + 1;
        return ((int)Math.Clamp(MathF.Floor((low - start) / tile) + 1, first, end), (int)Math.Clamp(MathF.Ceiling((high - start) / tile) + 1, first, end));
    }

    /// <summary>Returns a piece's position and its texture area, each as a range from X to Y.</summary>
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

using System.Numerics;

namespace Engine;

/// <summary>One axis of a sprite that fills a box: a border at each end, and a centre that stretches or repeats.</summary>
readonly struct SpriteAxis
{
    readonly float _from, _to, _low, _high, _pieceLength;   // the box, its borders, and the length of each piece between them
    readonly float _areaStart, _areaLow, _areaHigh, _areaEnd;   // the texture coordinates of the box's ends and of the borders between them
    readonly int _repeats;

    /// <param name="boxStart">Where the box starts. It ends at `boxEnd`, and the texture area runs from `areaStart` to `areaEnd`.</param>
    /// <param name="length">The sprite's natural length in the box's units, including both borders.</param>
    public SpriteAxis(SpriteMode mode, float boxStart, float boxEnd, float areaStart, float areaEnd, float length, float lowBorder, float highBorder)
    {
        float areaPerLength = (areaEnd - areaStart) / length, borderScale = MathF.Min(1, (boxEnd - boxStart) / MathF.Max(lowBorder + highBorder, 1e-6f));   // if the borders don't both fit, shrink them by the same factor
        _from = boxStart;
        _to = boxEnd;
        _low = lowBorder * borderScale;
        _high = highBorder * borderScale;
        _areaStart = areaStart;
        _areaLow = areaStart + lowBorder * areaPerLength;
        _areaHigh = areaEnd - highBorder * areaPerLength;
        _areaEnd = areaEnd;
        float centerLength = boxEnd - boxStart - _low - _high, naturalCenterLength = length - lowBorder - highBorder;
        _repeats = mode switch
        {
            SpriteMode.Tiled => Math.Max(1, (int)MathF.Ceiling(centerLength / naturalCenterLength - 1e-3f)),
            SpriteMode.Framed when naturalCenterLength > 0 => Math.Max(1, (int)MathF.Round(centerLength / naturalCenterLength)),
            _ => 1,
        };
        _pieceLength = mode == SpriteMode.Tiled ? naturalCenterLength : centerLength / _repeats;
    }

    /// <summary>Returns the pieces between two positions: the index of the first one, and the index after the last one. Piece 0 is the lower border.</summary>
    public (int From, int To) FindPieces(float low, float high)
    {
        float start = _from + _low, pieceLength = MathF.Max(_pieceLength, 1e-6f);
        int first = _low > 0 ? 0 : 1, end = _high > 0 ? _repeats + 2 : _repeats + 1;
        return ((int)Math.Clamp(MathF.Floor((low - start) / pieceLength) + 1, first, end - 1), (int)Math.Clamp(MathF.Ceiling((high - start) / pieceLength) + 1, first + 1, end));
    }

    /// <summary>Returns where a piece is in the box and on the texture, each as a range from X to Y.</summary>
    public (Vector2 Placement, Vector2 Area) GetPiece(int i)
    {
        if (i == 0)
            return (new(_from, _from + _low), new(_areaStart, _areaLow));
        if (i > _repeats)
            return (new(_to - _high, _to), new(_areaHigh, _areaEnd));
        float start = _from + _low + (i - 1) * _pieceLength, fraction = MathF.Min(1, (_to - start) / MathF.Max(_pieceLength, 1e-6f));
        return (new(start, start + fraction * _pieceLength), new(_areaLow, _areaLow + fraction * (_areaHigh - _areaLow)));
    }
}

using System.Numerics;

namespace Engine;

/// <summary>Enumerates the pieces of a sprite that fills a box, row by row, each with its rectangle and texture area.</summary>
struct SpriteParts
{
    readonly SpriteAxis _x, _y;
    readonly (int From, int To) _columns, _rows;
    int _column, _row;

    /// <param name="unit">The length of a drawing unit in the box's coordinates.</param>
    /// <param name="visibleArea">Pieces outside this area are skipped.</param>
    public SpriteParts(Sprite sprite, SpriteMode mode, Box box, float unit, Box visibleArea)
    {
        Vector2 size = sprite.Size * unit;
        Vector4 border = mode is SpriteMode.Sliced or SpriteMode.Framed ? sprite.Border * unit : default;
        _x = new(mode, box.Low.X, box.High.X, sprite.Area.Low.X, sprite.Area.High.X, size.X, border.X, border.Z);
        _y = new(mode, box.Low.Y, box.High.Y, sprite.Area.Low.Y, sprite.Area.High.Y, size.Y, border.Y, border.W);
        (_columns, _rows) = (_x.FindPieces(visibleArea.Low.X, visibleArea.High.X), _y.FindPieces(visibleArea.Low.Y, visibleArea.High.Y));
        (_column, _row) = (_columns.From - 1, _rows.From);
    }

    public readonly SpriteParts GetEnumerator() => this;

    public bool MoveNext()
    {
        if (++_column >= _columns.To)
            (_column, _row) = (_columns.From, _row + 1);
        return _row < _rows.To && _column < _columns.To;
    }

    public readonly (Box Placement, Box Area) Current
    {
        get
        {
            (Vector2 x, Vector2 u) = _x.GetPiece(_column);
            (Vector2 y, Vector2 v) = _y.GetPiece(_row);
            return (new(new(x.X, y.X), new(x.Y, y.Y)), new(new(u.X, v.X), new(u.Y, v.Y)));
        }
    }
}

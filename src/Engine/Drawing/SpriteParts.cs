using System.Numerics;

namespace Engine;

/// <summary>The pieces in which a sprite fills a box, row by row: where each goes, and its part of the texture.</summary>
struct SpriteParts
{
    readonly SpriteSide _x, _y;
    int _at = -1;

    /// <param name="unit">How long a unit of the sprite's drawing is in the box.</param>
    public SpriteParts(Sprite sprite, SpriteMode mode, Box box, float unit)
    {
        Vector2 size = sprite.Size * unit;
        Vector4 border = mode == SpriteMode.Sliced ? sprite.Border * unit : default;
        _x = new(mode, box.Low.X, box.High.X, sprite.Area.Low.X, sprite.Area.High.X, size.X, border.X, border.Z);
        _y = new(mode, box.Low.Y, box.High.Y, sprite.Area.Low.Y, sprite.Area.High.Y, size.Y, border.Y, border.W);
    }

    public readonly SpriteParts GetEnumerator() => this;
    public bool MoveNext() => ++_at < _x.Count * _y.Count;

    public readonly (Box Place, Box Area) Current
    {
        get
        {
            (Vector2 x, Vector2 u) = _x.Piece(_at % _x.Count);
            (Vector2 y, Vector2 v) = _y.Piece(_at / _x.Count);
            return (new(new(x.X, y.X), new(x.Y, y.Y)), new(new(u.X, v.X), new(u.Y, v.Y)));
        }
    }
}

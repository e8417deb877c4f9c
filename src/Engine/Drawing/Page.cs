using System.Numerics;

namespace Engine;

/// <summary>A texture that fills with pictures. None is ever moved or drawn over.</summary>
sealed class Page(int width, int height, int levels) : Texture(width, height)
{
    readonly FreeRoom _room = new(width, height);
    readonly List<(int X, int Y, PagePicture Picture)> _waiting = [];

    internal override int Levels => levels;

    /// <summary>The picture's part of the page, 0 to 1 each way; null if there is no room.</summary>
    public Box? Place(PagePicture picture)
    {
        if (_room.Take(picture.FullWidth, picture.FullHeight) is not var (x, y))
            return null;
        lock (_waiting)
            _waiting.Add((x, y, picture));
        IsStale = true;
        Vector2 low = new(x + picture.Margin, y + picture.Margin), all = new(Width, Height);
        return new(low / all, (low + new Vector2(picture.Width, picture.Height)) / all);
    }

    internal override IEnumerable<Patch> TakeChanges()
    {
        lock (_waiting)
        {
            IsStale = false;
            var drawn = new Patch[_waiting.Count];
            Parallel.For(0, drawn.Length, i =>
            {
                (int x, int y, PagePicture picture) = _waiting[i];
                drawn[i] = new(x, y, picture.Draw());
            });
            _waiting.Clear();
            return drawn;
        }
    }
}

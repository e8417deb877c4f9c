using System.Numerics;

namespace Engine;

/// <summary>A texture that fills with pictures. None is ever moved, nor drawn over while its holder lives.</summary>
sealed class Page(int width, int height, int levels) : Texture(width, height)
{
    readonly record struct Entry(WeakReference Holder, int X, int Y, PagePicture Picture);

    readonly FreeRoom _room = new(width, height);
    readonly List<Entry> _pictures = [], _waiting = [];

    internal override int Levels => levels;

    /// <summary>The picture's part of the page, 0 to 1 each way; null if there is no room.</summary>
    public Box? Place(PagePicture picture, object holder)
    {
        if (_room.Take(picture.FullWidth, picture.FullHeight) is not var (x, y))
            return null;
        var entry = new Entry(new(holder), x, y, picture);
        lock (_waiting)
        {
            _pictures.Add(entry);
            _waiting.Add(entry);
        }
        IsStale = true;
        Vector2 low = new(x + picture.Margin, y + picture.Margin), all = new(Width, Height);
        return new(low / all, (low + new Vector2(picture.Width, picture.Height)) / all);
    }

    /// <summary>The room of pictures that nobody holds any more.</summary>
    public void TakeBack()
    {
        lock (_waiting)
            _pictures.RemoveAll(entry =>
            {
                if (entry.Holder.IsAlive)   // asked once: the collector may come at any time
                    return false;
                _waiting.Remove(entry);
                _room.Give(entry.X, entry.Y, entry.Picture.FullWidth, entry.Picture.FullHeight);
                return true;
            });
    }

    /// <summary>It takes nothing on the graphics card until it is seen again, and is then drawn anew.</summary>
    public void Rest()
    {
        lock (_waiting)
        {
            _waiting.Clear();
            _waiting.AddRange(_pictures);
        }
        Dispose();
    }

    internal override IEnumerable<Patch> TakeChanges()
    {
        lock (_waiting)
        {
            IsStale = false;
            var drawn = new Patch[_waiting.Count];
            Parallel.For(0, drawn.Length, i => drawn[i] = new(_waiting[i].X, _waiting[i].Y, _waiting[i].Picture.Draw()));
            _waiting.Clear();
            if (drawn is [{ Levels: [var only, ..] }] && (only.Width, only.Height) == (Width, Height))
                Covers = Cover.Of(only);
            return drawn;
        }
    }
}

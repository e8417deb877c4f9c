using System.Numerics;

namespace Engine;

/// <summary>A texture that fills with pictures. None is ever moved, nor drawn over while its holder lives.</summary>
sealed class AtlasPage(int width, int height, int levels) : Texture(width, height)
{
    readonly record struct Entry(WeakReference Holder, int X, int Y, AtlasImage Picture);

    readonly RectanglePacker _packer = new(width, height);
    readonly List<Entry> _entries = [], _pending = [];

    internal override int Levels => levels;

    /// <summary>The picture's part of the page, 0 to 1 each way; null if there is no room.</summary>
    public Box? TryAdd(AtlasImage picture, object holder)
    {
        if (_packer.Allocate(picture.PaddedWidth, picture.PaddedHeight) is not var (x, y))
            return null;
        var entry = new Entry(new(holder), x, y, picture);
        lock (_pending)
        {
            _entries.Add(entry);
            _pending.Add(entry);
        }
        IsStale = true;
        Vector2 low = new(x + picture.Margin, y + picture.Margin), all = new(Width, Height);
        return new(low / all, (low + new Vector2(picture.Width, picture.Height)) / all);
    }

    /// <summary>The room of pictures that nobody holds any more.</summary>
    public void FreeUnused()
    {
        lock (_pending)
            _entries.RemoveAll(entry =>
            {
                if (entry.Holder.IsAlive)   // asked once: the collector may come at any time
                    return false;
                _pending.Remove(entry);
                _packer.Free(entry.X, entry.Y, entry.Picture.PaddedWidth, entry.Picture.PaddedHeight);
                return true;
            });
    }

    /// <summary>It takes nothing on the graphics card until it is seen again, and is then drawn anew.</summary>
    public void Unload()
    {
        lock (_pending)
        {
            _pending.Clear();
            _pending.AddRange(_entries);
        }
        Dispose();
    }

    internal override IEnumerable<Patch> TakeChanges()
    {
        lock (_pending)
        {
            IsStale = false;
            var drawn = new Patch[_pending.Count];
            Parallel.For(0, drawn.Length, i => drawn[i] = new(_pending[i].X, _pending[i].Y, _pending[i].Picture.Draw()));
            _pending.Clear();
            if (drawn is [{ Levels: [var only, ..] }] && (only.Width, only.Height) == (Width, Height))
                CoveredRegions = CoveredRegion.FindIn(only);
            return drawn;
        }
    }
}

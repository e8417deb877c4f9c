using System.Numerics;

namespace Engine;

/// <summary>A texture shared by many images. An image never moves, and isn't overwritten while the object that shows it is alive.</summary>
sealed class AtlasPage(int width, int height, int levels) : Texture(width, height)
{
    readonly record struct Entry(WeakReference Holder, int X, int Y, AtlasImage Image);

    readonly RectanglePacker _packer = new(width, height);
    readonly List<Entry> _entries = [], _pending = [];

    internal override int MipLevelCount => levels;

    /// <summary>Adds an image and returns its part of the page, from 0 to 1, or null if there is no space.</summary>
    public Box? TryAdd(AtlasImage image, object holder)
    {
        if (_packer.Allocate(image.PaddedWidth, image.PaddedHeight) is not var (x, y))
            return null;
        var entry = new Entry(new(holder), x, y, image);
        lock (_pending)
        {
            _entries.Add(entry);
            _pending.Add(entry);
        }
        IsStale = true;
        Vector2 low = new(x + image.Margin, y + image.Margin), pageSize = new(Width, Height);
        return new(low / pageSize, (low + new Vector2(image.Width, image.Height)) / pageSize);
    }

    /// <summary>Frees the space of images whose holders have been garbage collected.</summary>
    public void FreeUnused()
    {
        lock (_pending)
            _entries.RemoveAll(entry =>
            {
                if (entry.Holder.IsAlive)   // check only once: the garbage collector may run at any time
                    return false;
                _pending.Remove(entry);
                _packer.Free(entry.X, entry.Y, entry.Image.PaddedWidth, entry.Image.PaddedHeight);
                return true;
            });
    }

    /// <summary>Removes the page from the GPU. Its images are redrawn the next time the page is needed.</summary>
    public void Unload()
    {
        lock (_pending)
        {
            _pending.Clear();
            _pending.AddRange(_entries);
        }
        Dispose();
    }

    internal override IEnumerable<TexturePatch> TakeChanges()
    {
        lock (_pending)
        {
            IsStale = false;
            var patches = new TexturePatch[_pending.Count];
            Parallel.For(0, patches.Length, i => patches[i] = new(_pending[i].X, _pending[i].Y, _pending[i].Image.Draw()));
            _pending.Clear();
            if (patches is [{ Mipmaps: [var bitmap, ..] }] && (bitmap.Width, bitmap.Height) == (Width, Height))
                CoveredRegions = CoveredRegion.FindIn(bitmap);
            return patches;
        }
    }
}

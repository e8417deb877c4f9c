using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Shared textures into which pictures and glyphs are packed as they come, so that much of what is drawn can be drawn in one go.
/// A page lives as long as somebody holds its texture. Any thread.
/// </summary>
/// <param name="size">Of a shared page, each way, in pixels.</param>
/// <param name="levels">How many sizes each picture has, each half the last; for what is shown much smaller than it is drawn.</param>
sealed class Pages(int size, int levels = 1)
{
    readonly Lock _lock = new();
    readonly List<WeakReference<Page>> _pages = [];

    /// <summary>
    /// Room for one more picture. It is drawn when its page is next shown, on some thread and perhaps never, on a clear canvas whose top-left corner is at 0, 0.
    /// </summary>
    /// <returns>The page, and the picture's part of it, 0 to 1 each way.</returns>
    public (Texture Page, Box Area) Add(int width, int height, Action<SKCanvas> draw)
    {
        var picture = new PagePicture(width, height, levels, draw);
        if (IsLarge(picture))
            return Begin(picture.FullWidth, picture.FullHeight, picture);
        lock (_lock)
        {
            foreach (WeakReference<Page> known in _pages)
                if (known.TryGetTarget(out Page? page) && page.Place(picture) is { } place)
                    return (page, place);
            _pages.RemoveAll(static known => !known.TryGetTarget(out _));
            (Page Page, Box) next = Begin(size, size, picture);
            _pages.Add(new(next.Page));
            return next;
        }
    }

    /// <summary>Gets a page of its own: it would leave much of a shared one empty.</summary>
    bool IsLarge(PagePicture picture) =>
        Math.Max(picture.FullWidth, picture.FullHeight) > size || picture.FullWidth * picture.FullHeight > size * size / 4;

    (Page, Box) Begin(int width, int height, PagePicture first)
    {
        var page = new Page(width, height, levels);
        return (page, page.Place(first)!.Value);
    }
}

using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Shared textures into which pictures and glyphs are packed as they come, so that much of what is drawn can be drawn in one go.
/// A page lives as long as somebody holds its texture. Any thread.
/// </summary>
/// <param name="size">Of a page, each way, in pixels.</param>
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
        lock (_lock)
        {
            foreach (WeakReference<Page> known in _pages)
                if (known.TryGetTarget(out Page? page) && page.Place(picture) is { } place)
                    return (page, place);
            _pages.RemoveAll(static known => !known.TryGetTarget(out _));
            var next = new Page(Math.Max(size, picture.FullWidth), Math.Max(size, picture.FullHeight), levels);
            _pages.Add(new(next));
            return (next, next.Place(picture)!.Value);
        }
    }
}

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
    /// <param name="holder">Whoever shows the picture holds it: once it is gone, others may get the room.</param>
    /// <param name="isAhead">Draws it now, on the caller's thread.</param>
    /// <returns>The page, and the picture's part of it, 0 to 1 each way.</returns>
    public (Texture Page, Box Area) Add(object holder, int width, int height, Action<SKCanvas> draw, bool isAhead = false)
    {
        var picture = new PagePicture(width, height, levels, draw);
        if (isAhead && Loop.Host.Painter is not null)
            picture.DrawAhead();
        lock (_lock)
        {
            bool isLarge = IsLarge(picture);
            List<Page> pages = isLarge ? [] : Living();
            foreach (Page page in pages)
                if (page.Place(picture, holder) is { } area)
                    return (page, area);
            foreach (Page page in pages)   // rather than begin another one
            {
                page.TakeBack();
                if (page.Place(picture, holder) is { } area)
                    return (page, area);
            }
            Page next = isLarge ? new(picture.FullWidth, picture.FullHeight, levels) : new(size, size, levels);
            _pages.Add(new(next));
            return (next, next.Place(picture, holder)!.Value);
        }
    }

    /// <summary>
    /// Takes back the room of pictures that nobody holds any more, and draws those that still wait: at their first sight they would halt the scene.
    /// Pages that nobody has seen for so many of these calls leave the graphics card until they are seen again.
    /// </summary>
    public void Tidy(int calls)
    {
        lock (_lock)
            foreach (Page page in Living())
            {
                page.TakeBack();
                if (page.OnCard is not null && ++page.Unseen >= calls)
                    page.Rest();
                else if (page.IsStale && page.Unseen < calls)
                    Loop.Host.Painter?.Use(page);
            }
    }

    /// <summary>Gets a page of its own: it would leave much of a shared one empty.</summary>
    bool IsLarge(PagePicture picture) =>
        Math.Max(picture.FullWidth, picture.FullHeight) > size || picture.FullWidth * picture.FullHeight > size * size / 4;

    List<Page> Living()
    {
        var living = new List<Page>(_pages.Count);
        _pages.RemoveAll(known =>
        {
            if (!known.TryGetTarget(out Page? page))
                return true;
            living.Add(page);
            return false;
        });
        return living;
    }
}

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
    readonly List<WeakReference<Page>> _shared = [], _single = [];

    /// <summary>
    /// Room for one more picture. It is drawn when its page is next shown, on some thread and perhaps never, on a clear canvas whose top-left corner is at 0, 0.
    /// </summary>
    /// <param name="holder">Whoever shows the picture holds it: once it is gone, others get the room.</param>
    /// <returns>The page, and the picture's part of it, 0 to 1 each way.</returns>
    public (Texture Page, Box Area) Add(object holder, int width, int height, Action<SKCanvas> draw)
    {
        var picture = new PagePicture(width, height, levels, draw);
        lock (_lock)
        {
            if (IsLarge(picture))
                return Begin(_single, picture.FullWidth, picture.FullHeight);
            List<Page> pages = Living(_shared);
            if (Place() is { } place)
                return place;
            pages.ForEach(static page => page.TakeBack());
            return Place() ?? Begin(_shared, size, size);

            (Page, Box)? Place()
            {
                foreach (Page page in pages)
                    if (page.Place(picture, holder) is { } area)
                        return (page, area);
                return null;
            }
        }

        (Page, Box) Begin(List<WeakReference<Page>> pages, int width, int height)
        {
            var page = new Page(width, height, levels);
            pages.Add(new(page));
            return (page, page.Place(picture, holder)!.Value);
        }
    }

    /// <summary>Pages that nobody has seen for so many of these calls leave the graphics card until they are seen again.</summary>
    public void RestUnseen(int calls)
    {
        lock (_lock)
            foreach (Page page in Living(_shared).Concat(Living(_single)))
                if (page.OnCard is not null && ++page.Unseen >= calls)
                    page.Rest();
    }

    /// <summary>Gets a page of its own: it would leave much of a shared one empty.</summary>
    bool IsLarge(PagePicture picture) =>
        Math.Max(picture.FullWidth, picture.FullHeight) > size || picture.FullWidth * picture.FullHeight > size * size / 4;

    static List<Page> Living(List<WeakReference<Page>> pages)
    {
        pages.RemoveAll(static known => !known.TryGetTarget(out _));
        return [.. pages.Select(static known => known.TryGetTarget(out Page? page) ? page : null).OfType<Page>()];
    }
}

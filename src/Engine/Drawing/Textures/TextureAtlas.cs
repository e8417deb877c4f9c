using SkiaSharp;

namespace Engine;

/// <summary>
/// Shared textures into which pictures and glyphs are packed as they come, so that much of what is drawn can be drawn in one go.
/// A page lives as long as somebody holds its texture. Any thread.
/// </summary>
/// <param name="size">Of a shared page, each way, in pixels.</param>
/// <param name="levels">How many sizes each picture has, each half the last; for what is shown much smaller than it is drawn.</param>
sealed class TextureAtlas(int size, int levels = 1)
{
    readonly Lock _lock = new();
    readonly List<WeakReference<AtlasPage>> _pages = [];

    /// <summary>
    /// Room for one more picture. It is drawn when its page is next shown, on some thread and perhaps never, on a clear canvas whose top-left corner is at 0, 0.
    /// </summary>
    /// <param name="holder">Whoever shows the picture holds it: once it is gone, others may get the room.</param>
    /// <param name="drawNow">Draws it now, on the caller's thread.</param>
    /// <returns>The page, and the picture's part of it, 0 to 1 each way.</returns>
    public (Texture Page, Box Area) Add(object holder, int width, int height, Action<SKCanvas> draw, bool drawNow = false)
    {
        var picture = new AtlasImage(width, height, levels, draw);
        if (drawNow && Loop.Host.Renderer is not null)
            picture.Predraw();
        lock (_lock)
        {
            bool isLarge = NeedsOwnPage(picture);
            List<AtlasPage> pages = isLarge ? [] : LivePages();
            foreach (AtlasPage page in pages)
                if (page.TryAdd(picture, holder) is { } area)
                    return (page, area);
            foreach (AtlasPage page in pages)   // rather than begin another one
            {
                page.FreeUnused();
                if (page.TryAdd(picture, holder) is { } area)
                    return (page, area);
            }
            AtlasPage next = isLarge ? new(picture.PaddedWidth, picture.PaddedHeight, levels) : new(size, size, levels);
            _pages.Add(new(next));
            return (next, next.TryAdd(picture, holder)!.Value);
        }
    }

    /// <summary>
    /// Takes back the room of pictures that nobody holds any more, and draws those that still wait: at their first sight they would halt the scene.
    /// Pages that nobody has seen for so many of these calls leave the graphics card until they are seen again.
    /// </summary>
    public void Tidy(int unloadAfter)
    {
        lock (_lock)
            foreach (AtlasPage page in LivePages())
            {
                page.FreeUnused();
                if (page.GpuTexture is not null && ++page.UnusedCount >= unloadAfter)
                    page.Unload();
                else if (page.IsStale && page.UnusedCount < unloadAfter)
                    Loop.Host.Renderer?.Use(page);
            }
    }

    /// <summary>Gets a page of its own: it would leave much of a shared one empty.</summary>
    bool NeedsOwnPage(AtlasImage picture) =>
        Math.Max(picture.PaddedWidth, picture.PaddedHeight) > size || picture.PaddedWidth * picture.PaddedHeight > size * size / 4;

    List<AtlasPage> LivePages()
    {
        var live = new List<AtlasPage>(_pages.Count);
        _pages.RemoveAll(known =>
        {
            if (!known.TryGetTarget(out AtlasPage? page))
                return true;
            live.Add(page);
            return false;
        });
        return live;
    }
}

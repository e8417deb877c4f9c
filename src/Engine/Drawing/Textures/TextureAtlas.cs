using SkiaSharp;

namespace Engine;

/// <summary>
/// Packs images and glyphs into shared textures on demand, so that most of them can share a draw call. A page lives as long as something references its
/// texture. Works on any thread.
/// </summary>
/// <param name="size">The width and height of a shared page, in pixels.</param>
/// <param name="levels">The number of mipmap levels, for images shown much smaller than they are drawn.</param>
sealed class TextureAtlas(int size, int levels = 1)
{
    readonly Lock _lock = new();
    readonly List<WeakReference<AtlasPage>> _pages = [];

    /// <summary>
    /// Reserves space for an image. `draw` is called when the page is next shown, with an empty canvas whose origin is at the top left. It can be called on any
    /// thread, and never or several times.
    /// </summary>
    /// <param name="holder">The object that shows the image. Once it has been garbage collected, the space can be reused.</param>
    /// <param name="drawNow">Whether to draw the image immediately, on the caller's thread.</param>
    /// <returns>The page and the image's part of it, from 0 to 1.</returns>
    public (Texture Page, Box Area) Add(object holder, int width, int height, Action<SKCanvas> draw, bool drawNow = false)
    {
        var image = new AtlasImage(width, height, levels, draw);
        if (drawNow && Loop.Host.Renderer is not null)
            image.Predraw();
        lock (_lock)
        {
            bool isLarge = NeedsOwnPage(image);
            List<AtlasPage> pages = isLarge ? [] : GetLivePages();
            foreach (AtlasPage page in pages)
                if (page.TryAdd(image, holder) is { } area)
                    return (page, area);
            foreach (AtlasPage page in pages)   // free unused space before adding another page
            {
                page.FreeUnused();
                if (page.TryAdd(image, holder) is { } area)
                    return (page, area);
            }
            AtlasPage newPage = isLarge ? new(image.PaddedWidth, image.PaddedHeight, levels) : new(size, size, levels);
            _pages.Add(new(newPage));
            return (newPage, newPage.TryAdd(image, holder)!.Value);
        }
    }

    /// <summary>
    /// Frees the space of images no longer in use. Draws pending images, because drawing them when they first appear would stall the game. Removes pages from
    /// the GPU that haven't been shown for `unloadAfter` calls, until they are needed again.
    /// </summary>
    public void Tidy(int unloadAfter)
    {
        lock (_lock)
            foreach (AtlasPage page in GetLivePages())
            {
                page.FreeUnused();
                if (page.GpuTexture is not null && ++page.TidyCallsSinceDrawn >= unloadAfter)
                    page.Unload();
                else if (page.IsStale && page.TidyCallsSinceDrawn < unloadAfter)
                    Loop.Host.Renderer?.Use(page);
            }
    }

    /// <summary>Returns whether the image needs its own page, because it would waste too much space on a shared page.</summary>
    bool NeedsOwnPage(AtlasImage image) =>
        Math.Max(image.PaddedWidth, image.PaddedHeight) > size || image.PaddedWidth * image.PaddedHeight > size * size / 4;

    List<AtlasPage> GetLivePages()
    {
        var livePages = new List<AtlasPage>(_pages.Count);
        _pages.RemoveAll(reference =>
        {
            if (!reference.TryGetTarget(out AtlasPage? page))
                return true;
            livePages.Add(page);
            return false;
        });
        return livePages;
    }
}

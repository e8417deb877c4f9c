using SkiaSharp;

namespace Engine;

static class Pixmaps
{
    /// <summary>Lends pixels to Skia, which takes the first row for the top one.</summary>
    public static unsafe void AsPixmap(this uint[] pixels, int width, Action<SKPixmap> work)
    {
        fixed (uint* p = pixels)
        {
            using var pixmap = new SKPixmap(new SKImageInfo(width, pixels.Length / width, SKColorType.Rgba8888, SKAlphaType.Premul), (nint)p);
            work(pixmap);
        }
    }

    /// <summary>So many levels of a picture: itself, then each half the size of the last.</summary>
    public static uint[][] WithSmaller(this uint[] pixels, int width, int levels)
    {
        var all = new uint[levels][];
        all[0] = pixels;
        for (int level = 1; level < levels; level++)
        {
            all[level] = new uint[SideAt(width, level) * SideAt(pixels.Length / width, level)];
            all[level].AsPixmap(SideAt(width, level), half =>
                all[level - 1].AsPixmap(SideAt(width, level - 1), whole => whole.ScalePixels(half, new SKSamplingOptions(SKFilterMode.Linear))));
        }
        return all;
    }

    public static int SideAt(int side, int level) => Math.Max(1, side >> level);

    /// <summary>Draws on them, with 0, 0 at the top left, so that they begin with the bottom row.</summary>
    public static void Paint(this uint[] pixels, int width, Action<SKCanvas> draw) => pixels.AsPixmap(width, pixmap =>
    {
        using SKSurface surface = SKSurface.Create(pixmap.Info, pixmap.GetPixels(), pixmap.RowBytes);
        surface.Canvas.Translate(0, pixmap.Height);
        surface.Canvas.Scale(1, -1);
        draw(surface.Canvas);
    });
}

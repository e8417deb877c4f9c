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

    /// <summary>Draws on them, with 0, 0 at the top left, so that they begin with the bottom row.</summary>
    public static void Paint(this uint[] pixels, int width, Action<SKCanvas> draw) => pixels.AsPixmap(width, pixmap =>
    {
        using SKSurface surface = SKSurface.Create(pixmap.Info, pixmap.GetPixels(), pixmap.RowBytes);
        surface.Canvas.Translate(0, pixmap.Height);
        surface.Canvas.Scale(1, -1);
        draw(surface.Canvas);
    });
}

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
}

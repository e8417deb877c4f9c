using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>Helper methods for Skia. Bitmaps use native memory and must be disposed of, because the garbage collector would hold on to megabytes for too long.</summary>
static class SkiaExtensions
{
    const int StripPixels = 1 << 18;

    /// <summary>Gives Skia direct access to the pixels. Skia treats the first row as the top one.</summary>
    public static unsafe void WithPixmap(this uint[] pixels, int width, Action<SKPixmap> work)
    {
        fixed (uint* p = pixels)
        {
            using var pixmap = new SKPixmap(InfoOf(width, pixels.Length / width), (nint)p);
            work(pixmap);
        }
    }

    public static SKBitmap CreateBitmap(int width, int height) => new(InfoOf(width, height));

    public static Span<uint> RgbaPixels(this SKBitmap bitmap) => MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());

    /// <summary>Returns whether all pixels are fully opaque.</summary>
    public static bool AreOpaque(this ReadOnlySpan<uint> pixels) => !pixels.ContainsAnyInRange(0u, 0xFEFFFFFFu);

    /// <summary>Returns the bitmap and its mipmaps, each half the size of the previous one.</summary>
    public static SKBitmap[] CreateMipmaps(this SKBitmap picture, int levels)
    {
        var all = new SKBitmap[levels];
        all[0] = picture;
        for (int level = 1; level < levels; level++)
        {
            all[level] = CreateBitmap(MipSize(picture.Width, level), MipSize(picture.Height, level));
            all[level - 1].ScalePixels(all[level], new SKSamplingOptions(SKFilterMode.Linear));
        }
        return all;
    }

    public static int MipSize(int side, int level) => Math.Max(1, side >> level);

    /// <summary>Draws with the origin at the top left, but stores the bottom row first. Large images are split into strips that are drawn in parallel.</summary>
    public static void Paint(this SKPixmap pixmap, Action<SKCanvas> draw)
    {
        int rows = Math.Max(1, StripPixels / pixmap.Width), strips = (pixmap.Height + rows - 1) / rows;
        if (strips == 1)
            PaintStrip(pixmap, 0, pixmap.Height, draw);
        else
            Parallel.For(0, strips, i => PaintStrip(pixmap, i * rows, Math.Min(rows, pixmap.Height - i * rows), draw));
    }

    public static void Paint(this SKBitmap bitmap, Action<SKCanvas> draw)
    {
        using SKPixmap pixmap = bitmap.PeekPixels();
        pixmap.Paint(draw);
    }

    static void PaintStrip(SKPixmap pixmap, int first, int rows, Action<SKCanvas> draw)
    {
        using SKSurface surface = SKSurface.Create(pixmap.Info.WithSize(pixmap.Width, rows), pixmap.GetPixels(0, first), pixmap.RowBytes);
        surface.Canvas.Translate(0, pixmap.Height - first);
        surface.Canvas.Scale(1, -1);
        draw(surface.Canvas);
    }

    static SKImageInfo InfoOf(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
}

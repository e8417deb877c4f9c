using System.Runtime.InteropServices;
using SkiaSharp;

namespace Engine;

/// <summary>
/// Helper methods for Skia. Bitmaps use native memory and must be disposed of, because the garbage collector would keep megabytes for too long.
/// </summary>
static class SkiaExtensions
{
    const int StripPixels = 1 << 18;   // pixels per strip

    /// <summary>Gives Skia direct access to the pixels. Skia considers the first row the top one.</summary>
    public static unsafe void WithPixmap(this uint[] pixels, int width, Action<SKPixmap> action)
    {
        fixed (uint* p = pixels)
        {
            using var pixmap = new SKPixmap(CreateInfo(width, pixels.Length / width), (nint)p);
            action(pixmap);
        }
    }

    public static SKBitmap CreateBitmap(int width, int height) => new(CreateInfo(width, height));

    public static Span<uint> GetRgbaPixels(this SKBitmap bitmap) => MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());

    /// <summary>Returns whether all pixels are fully opaque.</summary>
    public static bool AreOpaque(this ReadOnlySpan<uint> pixels) => !pixels.ContainsAnyInRange(0u, 0xFEFFFFFFu);

    /// <summary>Returns the bitmap and its mipmaps, each half the size of the previous one.</summary>
    public static SKBitmap[] CreateMipmaps(this SKBitmap bitmap, int levels)
    {
        var mipmaps = new SKBitmap[levels];
        mipmaps[0] = bitmap;
        for (int level = 1; level < levels; level++)
        {
            mipmaps[level] = CreateBitmap(GetMipSize(bitmap.Width, level), GetMipSize(bitmap.Height, level));
            mipmaps[level - 1].ScalePixels(mipmaps[level], new SKSamplingOptions(SKFilterMode.Linear));
        }
        return mipmaps;
    }

    public static int GetMipSize(int size, int level) => Math.Max(1, size >> level);

    /// <summary>
    /// Draws with the origin at the top left, but stores the bottom row first. Large images are split into strips, which are drawn in parallel.
    /// </summary>
    public static void Paint(this SKPixmap pixmap, Action<SKCanvas> draw)
    {
        int rows = Math.Max(1, StripPixels / pixmap.Width), stripCount = (pixmap.Height + rows - 1) / rows;
        if (stripCount == 1)
            PaintStrip(pixmap, 0, pixmap.Height, draw);
        else
            Parallel.For(0, stripCount, i => PaintStrip(pixmap, i * rows, Math.Min(rows, pixmap.Height - i * rows), draw));
    }

    public static void Paint(this SKBitmap bitmap, Action<SKCanvas> draw)
    {
        using SKPixmap pixmap = bitmap.PeekPixels();
        pixmap.Paint(draw);
    }

    static void PaintStrip(SKPixmap pixmap, int firstRow, int rows, Action<SKCanvas> draw)
    {
        using SKSurface surface = SKSurface.Create(pixmap.Info.WithSize(pixmap.Width, rows), pixmap.GetPixels(0, firstRow), pixmap.RowBytes);
        surface.Canvas.Translate(0, pixmap.Height - firstRow);
        surface.Canvas.Scale(1, -1);
        draw(surface.Canvas);
    }

    static SKImageInfo CreateInfo(int width, int height) => new(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
}

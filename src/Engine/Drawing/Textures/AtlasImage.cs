using SkiaSharp;

namespace Engine;

/// <summary>
/// An image to be drawn on an atlas page. It has its own mipmaps, because updating the whole page's mipmaps for every new image would be slow. Its edge
/// pixels are repeated on all sides, so neighbours don't bleed in and images that reach the edge tile seamlessly.
/// </summary>
sealed class AtlasImage(int width, int height, int levels, Action<SKCanvas> draw)
{
    SKBitmap[]? _predrawn;

    public int Width => width;
    public int Height => height;

    /// <summary>The size that a pixel of the smallest mipmap has in the full image. Sizes and positions are multiples of this, so they are whole numbers at every level.</summary>
    public int Margin => 1 << (levels - 1);
    public int PaddedWidth => GetPaddedSize(width);
    public int PaddedHeight => GetPaddedSize(height);

    /// <summary>Draws the image early and keeps it for the next call to Draw. Must be called before other threads can access the image.</summary>
    public void Predraw() => _predrawn = Draw();

    public SKBitmap[] Draw()
    {
        if (_predrawn is { } predrawn)
        {
            _predrawn = null;
            return predrawn;
        }
        SKBitmap bitmap = SkiaExtensions.CreateBitmap(PaddedWidth, PaddedHeight);
        bitmap.Paint(Paint);
        ExtendEdges(bitmap.GetRgbaPixels());
        return bitmap.CreateMipmaps(levels);
    }

    int GetPaddedSize(int side) => (side + 3 * Margin - 1) / Margin * Margin;

    void Paint(SKCanvas canvas)
    {
        canvas.Translate(Margin, PaddedHeight - Margin - height);
        canvas.ClipRect(SKRect.Create(width, height));
        draw(canvas);
    }

    void ExtendEdges(Span<uint> pixels)
    {
        int stride = PaddedWidth, right = Margin + width, top = Margin + height;
        for (int y = Margin; y < top; y++)
        {
            Span<uint> rowPixels = pixels.Slice(y * stride, stride);
            rowPixels[..Margin].Fill(rowPixels[Margin]);
            rowPixels[right..].Fill(rowPixels[right - 1]);
        }
        for (int y = 0; y < Margin; y++)
            pixels.Slice(Margin * stride, stride).CopyTo(pixels[(y * stride)..]);
        for (int y = top; y < PaddedHeight; y++)
            pixels.Slice((top - 1) * stride, stride).CopyTo(pixels[(y * stride)..]);
    }
}

using SkiaSharp;

namespace Engine;

/// <summary>
/// An image to be drawn on an atlas page. It has its own mipmaps, because updating the whole page's for every new image would be slow.
/// Its edge pixels are repeated on all sides, so neighbours don't bleed in and images that reach the edge tile seamlessly.
/// </summary>
sealed class AtlasImage(int width, int height, int levels, Action<SKCanvas> draw)
{
    SKBitmap[]? _predrawn;

    public int Width => width;
    public int Height => height;

    /// <summary>The size of one pixel of the smallest mipmap. Sizes and positions are multiples of it, so they are whole numbers at every level.</summary>
    public int Margin => 1 << (levels - 1);
    public int PaddedWidth => PaddedSize(width);
    public int PaddedHeight => PaddedSize(height);

    /// <summary>Draws the image early and keeps it for the next call to Draw. Must be called before other threads can access the image.</summary>
    public void Predraw() => _predrawn = Draw();

    public SKBitmap[] Draw()
    {
        if (_predrawn is { } ready)
        {
            _predrawn = null;
            return ready;
        }
        SKBitmap whole = SkiaExtensions.CreateBitmap(PaddedWidth, PaddedHeight);
        whole.Paint(Paint);
        ExtendEdges(whole.RgbaPixels());
        return whole.CreateMipmaps(levels);
    }

    int PaddedSize(int side) => (side + 3 * Margin - 1) / Margin * Margin;

    void Paint(SKCanvas canvas)
    {
        canvas.Translate(Margin, PaddedHeight - Margin - height);
        canvas.ClipRect(SKRect.Create(width, height));
        draw(canvas);
    }

    void ExtendEdges(Span<uint> pixels)
    {
        int row = PaddedWidth, right = Margin + width, top = Margin + height;
        for (int y = Margin; y < top; y++)
        {
            Span<uint> line = pixels.Slice(y * row, row);
            line[..Margin].Fill(line[Margin]);
            line[right..].Fill(line[right - 1]);
        }
        for (int y = 0; y < Margin; y++)
            pixels.Slice(Margin * row, row).CopyTo(pixels[(y * row)..]);
        for (int y = top; y < PaddedHeight; y++)
            pixels.Slice((top - 1) * row, row).CopyTo(pixels[(y * row)..]);
    }
}

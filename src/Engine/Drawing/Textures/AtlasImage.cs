using SkiaSharp;

namespace Engine;

/// <summary>
/// A picture on its way to a page, with smaller levels of its own: making them for a whole page costs what the page covers, each time a picture joins it.
/// Around it its edge goes on, so that no neighbour shines in and what is cut off straight can be repeated without a seam.
/// </summary>
sealed class AtlasImage(int width, int height, int levels, Action<SKCanvas> draw)
{
    SKBitmap[]? _predrawn;

    public int Width => width;
    public int Height => height;

    /// <summary>One pixel on the smallest level. Sizes and places are multiples of it, so that they are whole on every level.</summary>
    public int Margin => 1 << (levels - 1);
    public int PaddedWidth => PaddedSize(width);
    public int PaddedHeight => PaddedSize(height);

    /// <summary>Before anybody else knows it. Good for one call of Draw.</summary>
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

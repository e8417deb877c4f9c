using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>A non-empty part of a large image, from 0 to 1. Opaque parts are drawn without blending, which makes landscapes twice as fast on software renderers.</summary>
readonly record struct CoveredRegion(Box Area, bool IsOpaque)
{
    const int CellSize = 32,   // pixels
        BlurMargin = 8;   // pixels; how far smaller mipmaps blend neighbouring pixels into a cell

    enum Kind { Empty, Mixed, Opaque }

    /// <summary>Covers the image's non-empty parts with a few large rectangles, opaque ones first.</summary>
    public static CoveredRegion[] FindIn(SKBitmap bitmap)
    {
        var kinds = new Kind[(bitmap.Width + CellSize - 1) / CellSize, (bitmap.Height + CellSize - 1) / CellSize];
        for (int x = 0; x < kinds.GetLength(0); x++)
            for (int y = 0; y < kinds.GetLength(1); y++)
                kinds[x, y] = GetKind(bitmap.GetRgbaPixels(), bitmap.Width, x * CellSize, y * CellSize);
        Vector2 size = new(bitmap.Width, bitmap.Height);
        var regions = new List<CoveredRegion>();   // a LINQ query over these structs would be JIT-compiled on first use, which delays the menu
        foreach (Kind kind in (ReadOnlySpan<Kind>)[Kind.Opaque, Kind.Mixed])
            foreach (Box cells in TakeRectangles(kinds, kind))
                regions.Add(new(new(cells.Low * CellSize / size, Vector2.Min(cells.High * CellSize / size, Vector2.One)), kind == Kind.Opaque));
        return [.. regions];
    }

    static Kind GetKind(ReadOnlySpan<uint> pixels, int width, int left, int bottom)
    {
        int from = Math.Max(0, left - BlurMargin), to = Math.Min(width, left + CellSize + BlurMargin), top = Math.Min(pixels.Length / width, bottom + CellSize + BlurMargin);
        bool isClear = true, isSolid = true;
        for (int y = Math.Max(0, bottom - BlurMargin); y < top && (isClear || isSolid); y++)
        {
            ReadOnlySpan<uint> row = pixels[(y * width + from)..(y * width + to)];
            isClear = isClear && !row.ContainsAnyExcept(0u);
            isSolid = isSolid && row.AreOpaque();
        }
        return isClear ? Kind.Empty : isSolid ? Kind.Opaque : Kind.Mixed;
    }

    /// <summary>Removes all cells of the given kind and returns them as rectangles, each extended to the right as far as possible, then upwards.</summary>
    static IEnumerable<Box> TakeRectangles(Kind[,] kinds, Kind kind)
    {
        int columns = kinds.GetLength(0), rows = kinds.GetLength(1);
        for (int y = 0; y < rows; y++)
            for (int x = 0; x < columns; x++)
            {
                int right = x, top = y;
                while (right < columns && kinds[right, y] == kind)
                    right++;
                if (right == x)
                    continue;
                for (; top < rows && Enumerable.Range(x, right - x).All(column => kinds[column, top] == kind); top++)
                    for (int column = x; column < right; column++)
                        kinds[column, top] = Kind.Empty;
                yield return new(new(x, y), new(right, top));
            }
    }
}

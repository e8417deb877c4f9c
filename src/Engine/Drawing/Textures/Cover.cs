using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A part of a large picture in which there is something, 0 to 1 each way. What hides all behind it need not be mixed with it: where the processor draws,
/// a landscape made of such parts costs half.
/// </summary>
readonly record struct Cover(Box Area, bool Hides)
{
    /// <summary>In pixels. So far the smaller levels of a picture mix into a part what lies around it.</summary>
    const int Cell = 32, Blur = 8;

    enum Kind { Clear, Mixed, Solid }

    /// <summary>As few as it takes, those that hide first.</summary>
    public static Cover[] Of(SKBitmap picture)
    {
        var kinds = new Kind[(picture.Width + Cell - 1) / Cell, (picture.Height + Cell - 1) / Cell];
        for (int x = 0; x < kinds.GetLength(0); x++)
            for (int y = 0; y < kinds.GetLength(1); y++)
                kinds[x, y] = KindOf(picture.Words(), picture.Width, x * Cell, y * Cell);
        Vector2 size = new(picture.Width, picture.Height);
        var covers = new List<Cover>();   // a query over such small values is compiled only when it first runs, and the menu waits for it
        foreach (Kind kind in (ReadOnlySpan<Kind>)[Kind.Solid, Kind.Mixed])
            foreach (Box cells in Take(kinds, kind))
                covers.Add(new(new(cells.Low * Cell / size, Vector2.Min(cells.High * Cell / size, Vector2.One)), kind == Kind.Solid));
        return [.. covers];
    }

    static Kind KindOf(ReadOnlySpan<uint> pixels, int width, int left, int bottom)
    {
        int from = Math.Max(0, left - Blur), to = Math.Min(width, left + Cell + Blur), top = Math.Min(pixels.Length / width, bottom + Cell + Blur);
        bool isClear = true, isSolid = true;
        for (int y = Math.Max(0, bottom - Blur); y < top && (isClear || isSolid); y++)
        {
            ReadOnlySpan<uint> row = pixels[(y * width + from)..(y * width + to)];
            isClear = isClear && !row.ContainsAnyExcept(0u);
            isSolid = isSolid && row.AreOpaque();
        }
        return isClear ? Kind.Clear : isSolid ? Kind.Solid : Kind.Mixed;
    }

    /// <summary>Takes all cells of a kind out, as rectangles: each first as wide as it can be, then as high.</summary>
    static IEnumerable<Box> Take(Kind[,] kinds, Kind kind)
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
                        kinds[column, top] = Kind.Clear;
                yield return new(new(x, y), new(right, top));
            }
    }
}

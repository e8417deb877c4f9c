namespace Engine;

/// <summary>Packs rectangles into a page, one at a time. Small ones fill the gaps beside large ones.</summary>
sealed class RectanglePacker(int pageWidth, int pageHeight)
{
    readonly record struct Gap(int X, int Y, int Width, int Height)
    {
        public int Area => Width * Height;
    }

    readonly List<Gap> _gaps = [new(0, 0, pageWidth, pageHeight)];

    /// <summary>Allocates a rectangle in the smallest gap that fits. Returns its corner, or null if there is no space.</summary>
    public (int X, int Y)? Allocate(int width, int height)
    {
        int best = -1;
        for (int i = 0; i < _gaps.Count; i++)
            if (_gaps[i].Width >= width && _gaps[i].Height >= height && (best < 0 || _gaps[i].Area < _gaps[best].Area))
                best = i;
        if (best < 0)
            return null;
        Gap gap = _gaps[best];
        _gaps.RemoveAt(best);
        Split(gap, width, height);
        return (gap.X, gap.Y);
    }

    /// <summary>Frees a rectangle and merges it with adjacent gaps.</summary>
    public void Free(int x, int y, int width, int height)
    {
        Gap gap = new(x, y, width, height);
        for (int i = 0; i < _gaps.Count; i++)
            if (Merge(gap, _gaps[i]) is { } merged)
            {
                gap = merged;
                _gaps.RemoveAt(i);
                i = -1;
            }
        _gaps.Add(gap);
    }

    static Gap? Merge(Gap a, Gap b)
    {
        if (a.X == b.X && a.Width == b.Width && (a.Y + a.Height == b.Y || b.Y + b.Height == a.Y))
            return a with { Y = Math.Min(a.Y, b.Y), Height = a.Height + b.Height };
        if (a.Y == b.Y && a.Height == b.Height && (a.X + a.Width == b.X || b.X + b.Width == a.X))
            return a with { X = Math.Min(a.X, b.X), Width = a.Width + b.Width };
        return null;
    }

    /// <summary>Splits the rest of a gap into one gap beside the rectangle and one above it. The larger of the two also gets the corner between them.</summary>
    void Split(Gap gap, int width, int height)
    {
        Gap beside = gap with { X = gap.X + width, Width = gap.Width - width }, above = gap with { Y = gap.Y + height, Height = gap.Height - height };
        if (beside.Area > above.Area)
            above = above with { Width = width };
        else
            beside = beside with { Height = height };
        foreach (Gap remaining in (ReadOnlySpan<Gap>)[beside, above])
            if (remaining.Area > 0)
                _gaps.Add(remaining);
    }
}

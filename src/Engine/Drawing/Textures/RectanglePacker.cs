namespace Engine;

/// <summary>Finds room on a page for one rectangle after the other, as they come: small ones fill what large ones leave beside them.</summary>
sealed class RectanglePacker(int pageWidth, int pageHeight)
{
    readonly record struct Gap(int X, int Y, int Width, int Height)
    {
        public int Area => Width * Height;
    }

    readonly List<Gap> _gaps = [new(0, 0, pageWidth, pageHeight)];

    /// <summary>In the corner of the smallest gap that holds it; null if none does.</summary>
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

    /// <summary>Takes a rectangle back. Gaps that make up a larger one become it.</summary>
    public void Free(int x, int y, int width, int height)
    {
        Gap gap = new(x, y, width, height);
        for (int i = 0; i < _gaps.Count; i++)
            if (Merge(gap, _gaps[i]) is { } joined)
            {
                gap = joined;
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

    /// <summary>What is left becomes a gap beside and a gap above. The corner between them goes to the larger, which so stays as large as it can.</summary>
    void Split(Gap gap, int width, int height)
    {
        Gap beside = gap with { X = gap.X + width, Width = gap.Width - width }, above = gap with { Y = gap.Y + height, Height = gap.Height - height };
        if (beside.Area > above.Area)
            above = above with { Width = width };
        else
            beside = beside with { Height = height };
        foreach (Gap left in (ReadOnlySpan<Gap>)[beside, above])
            if (left.Area > 0)
                _gaps.Add(left);
    }
}

namespace Engine;

/// <summary>Finds room on a page for one rectangle after the other, as they come.</summary>
sealed class Shelves(int width, int height)
{
    readonly List<(int Y, int Height, int Free)> _shelves = [];
    int _used;

    /// <summary>On the lowest shelf that is high enough without wasting a third; null if the page is full.</summary>
    public (int X, int Y)? Place(int boxWidth, int boxHeight)
    {
        int best = -1;
        for (int i = 0; i < _shelves.Count; i++)
        {
            (_, int shelf, int free) = _shelves[i];
            if (shelf >= boxHeight && shelf <= boxHeight * 3 / 2 + 8 && free + boxWidth <= width && (best < 0 || shelf < _shelves[best].Height))
                best = i;
        }
        if (best < 0)
        {
            if (_used + boxHeight > height || boxWidth > width)
                return null;
            _shelves.Add((_used, boxHeight, 0));
            _used += boxHeight;
            best = _shelves.Count - 1;
        }
        (int y, int h, int x) = _shelves[best];
        _shelves[best] = (y, h, x + boxWidth);
        return (x, y);
    }
}

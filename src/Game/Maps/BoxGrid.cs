namespace Mirevale.Maps;

/// <summary>Finds boxes among many.</summary>
sealed class BoxGrid
{
    /// <summary>In metres. What is wider than a few cells is looked at each time.</summary>
    const float CellSize = 4, MaxIndexedSize = 32;

    readonly List<Box> _all = [], _wide = [];
    readonly Dictionary<(int X, int Y), List<Box>> _cells = [];

    public void Add(Box box)
    {
        _all.Add(box);
        if (IsWide(box))
            _wide.Add(box);
        else
            foreach ((int, int) cell in GetCells(box))
                (_cells.TryGetValue(cell, out List<Box>? boxes) ? boxes : _cells[cell] = []).Add(box);
    }

    /// <summary>How many it meets, and one more than the most if there are more.</summary>
    public int CountOverlaps(Box box, int limit)
    {
        IEnumerable<Box> candidates = IsWide(box) ? _all : _wide.Concat(GetCells(box).SelectMany(cell =>
            (_cells.GetValueOrDefault(cell) ?? []).Where(other => GetCell(Vector2.Max(box.Low, other.Low)) == cell)));   // each once, though both may lie in several cells
        return candidates.Where(box.Overlaps).Take(limit + 1).Count();
    }

    static bool IsWide(Box box) => box.Size.X > MaxIndexedSize || box.Size.Y > MaxIndexedSize;

    static IEnumerable<(int X, int Y)> GetCells(Box box)
    {
        (int lowX, int lowY) = GetCell(box.Low);
        (int highX, int highY) = GetCell(box.High);
        for (int x = lowX; x <= highX; x++)
            for (int y = lowY; y <= highY; y++)
                yield return (x, y);
    }

    static (int X, int Y) GetCell(Vector2 position) => ((int)MathF.Floor(position.X / CellSize), (int)MathF.Floor(position.Y / CellSize));
}

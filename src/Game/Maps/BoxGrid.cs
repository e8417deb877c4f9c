namespace Mirevale.Maps;

/// <summary>Finds overlapping boxes quickly with a grid.</summary>
sealed class BoxGrid
{
    const float CellSize = 4,   // metres
        MaxIndexedSize = 32;   // metres; larger boxes would fill too many cells, so they are kept in a separate list

    readonly List<Box> _allBoxes = [], _largeBoxes = [];
    readonly Dictionary<(int X, int Y), List<Box>> _cells = [];

    public void Add(Box box)
    {
        _allBoxes.Add(box);
        if (IsLarge(box))
            _largeBoxes.Add(box);
        else
            foreach ((int, int) cell in GetCells(box))
                (_cells.TryGetValue(cell, out List<Box>? boxes) ? boxes : _cells[cell] = []).Add(box);
    }

    /// <summary>Counts the boxes that overlap this one. Stops as soon as there are more than the limit.</summary>
    public int CountOverlaps(Box box, int limit)
    {
        IEnumerable<Box> candidates = IsLarge(box) ? _allBoxes : _largeBoxes.Concat(GetCells(box).SelectMany(cell =>
            (_cells.GetValueOrDefault(cell) ?? []).Where(other => GetCell(Vector2.Max(box.Low, other.Low)) == cell)));   // count each box only once, even if it shares several cells with this one
        return candidates.Where(box.Overlaps).Take(limit + 1).Count();
    }

    static bool IsLarge(Box box) => box.Size.X > MaxIndexedSize || box.Size.Y > MaxIndexedSize;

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

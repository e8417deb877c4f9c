namespace Mirevale.Maps;

/// <summary>Finds boxes among many.</summary>
sealed class BoxGrid
{
    /// <summary>In metres. What is wider than a few cells is looked at each time.</summary>
    const float CellSide = 4, Wide = 32;

    readonly List<Box> _all = [], _wide = [];
    readonly Dictionary<(int X, int Y), List<Box>> _cells = [];

    public void Add(Box box)
    {
        _all.Add(box);
        if (IsWide(box))
            _wide.Add(box);
        else
            foreach ((int, int) cell in CellsOf(box))
                (_cells.TryGetValue(cell, out List<Box>? there) ? there : _cells[cell] = []).Add(box);
    }

    /// <summary>How many it meets, and one more than the most if there are more.</summary>
    public int Count(Box box, int most)
    {
        IEnumerable<Box> near = IsWide(box) ? _all : _wide.Concat(CellsOf(box).SelectMany(cell =>
            (_cells.GetValueOrDefault(cell) ?? []).Where(other => CellOf(Vector2.Max(box.Low, other.Low)) == cell)));   // each once, though both may lie in several cells
        return near.Where(box.Overlaps).Take(most + 1).Count();
    }

    static bool IsWide(Box box) => box.Size.X > Wide || box.Size.Y > Wide;

    static IEnumerable<(int X, int Y)> CellsOf(Box box)
    {
        (int lowX, int lowY) = CellOf(box.Low);
        (int highX, int highY) = CellOf(box.High);
        for (int x = lowX; x <= highX; x++)
            for (int y = lowY; y <= highY; y++)
                yield return (x, y);
    }

    static (int X, int Y) CellOf(Vector2 at) => ((int)MathF.Floor(at.X / CellSide), (int)MathF.Floor(at.Y / CellSide));
}

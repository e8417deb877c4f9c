namespace Mirevale.Maps;

/// <summary>The grid shown behind a map while it's being edited.</summary>
public static class MapGrid
{
    public const float CellSize = 2;   // metres

    /// <param name="pivot">The point within the cell: (0, 0) is the bottom left corner, (1, 1) the top right one.</param>
    public static Vector2 ToWorld((int X, int Y) cell, Vector2 pivot) => (pivot + new Vector2(cell.X, cell.Y)) * CellSize;
}

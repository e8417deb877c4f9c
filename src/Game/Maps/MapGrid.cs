namespace Mirevale.Maps;

/// <summary>The grid that lies behind a map while it is edited.</summary>
public static class MapGrid
{
    /// <summary>Of a cell, each way.</summary>
    public const float CellSize = 2;

    /// <param name="origin">Which point of the cell: (0, 0) is its lower left corner, (1, 1) the upper right one.</param>
    public static Vector2 ToWorld((int X, int Y) cell, Vector2 origin) => (origin + new Vector2(cell.X, cell.Y)) * CellSize;
}

namespace Mirevale.Maps;

/// <summary>The grid shown behind a map in the editor.</summary>
public static class MapGrid
{
    public const float CellSize = 2;   // metres

    /// <param name="pivot">The point within the cell, from (0, 0) at the bottom left to (1, 1) at the top right.</param>
    public static Vector2 ToWorld((int X, int Y) cell, Vector2 pivot) => (pivot + new Vector2(cell.X, cell.Y)) * CellSize;
}

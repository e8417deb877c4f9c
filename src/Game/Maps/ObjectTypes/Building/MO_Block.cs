using Mirevale.Maps.Objects;

namespace Mirevale.Maps.ObjectTypes.Building;

/// <summary>A rectangular block of solid ground.</summary>
public class MO_Block : MapObject
{
    const float BaseSize = 2;   // metres, at a scale of 1

    /// <summary>Makes the block cover all grid cells between two corners, given in any order.</summary>
    public void Set((int X, int Y) start, (int X, int Y) end)
    {
        Vector2 low = MapGrid.ToWorld((Math.Min(start.X, end.X), Math.Min(start.Y, end.Y)), Vector2.Zero);
        Vector2 high = MapGrid.ToWorld((Math.Max(start.X, end.X), Math.Max(start.Y, end.Y)), Vector2.One);
        SetPosition((low + high) / 2);
        Object.Scale = (high - low) / BaseSize;
    }
}

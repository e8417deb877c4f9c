using Mirevale.Maps.Objects;

namespace Mirevale.Maps.ObjectTypes.Building;

/// <summary>Solid ground.</summary>
public class MO_Block : MapObject
{
    /// <summary>At scale 1, each way.</summary>
    const float BaseSize = 2;

    /// <summary>Covers all cells of the editor's grid from one corner to the other, in whichever order.</summary>
    public void Set((int X, int Y) start, (int X, int Y) end)
    {
        Vector2 low = MapGrid.ToWorld((Math.Min(start.X, end.X), Math.Min(start.Y, end.Y)), Vector2.Zero);
        Vector2 high = MapGrid.ToWorld((Math.Max(start.X, end.X), Math.Max(start.Y, end.Y)), Vector2.One);
        SetPosition((low + high) / 2);
        Object.Scale = (high - low) / BaseSize;
    }
}

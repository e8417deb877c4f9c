namespace Mirevale.Menus.Preview;

static class VisualBounds
{
    /// <summary>Returns the combined bounds of all sprites that reach above the given height, in world space.</summary>
    internal static Box GetBoundsAbove(this List<Visual> visuals, float height) =>
        visuals.OfType<SpriteVisual>().Select(static visual => visual.Bounds).Where(bounds => bounds.High.Y > height).Aggregate(static (union, bounds) => union.Union(bounds));
}

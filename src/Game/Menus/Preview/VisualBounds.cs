namespace Mirevale.Menus.Preview;

static class VisualBounds
{
    /// <summary>Returns the combined bounds of all sprites that reach above this height, in world space.</summary>
    internal static Box GetBoundsAbove(this List<Visual> visuals, float height) =>
        visuals.OfType<SpriteVisual>().Select(static part => part.Bounds).Where(bounds => bounds.High.Y > height).Aggregate(static (all, bounds) => all.Union(bounds));
}

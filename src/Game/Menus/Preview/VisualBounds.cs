namespace Mirevale.Menus.Preview;

/// <summary>How much room a picture of a figure needs.</summary>
static class VisualBounds
{
    /// <summary>The place of all pictures that reach above a height of the world.</summary>
    internal static Box GetBoundsAbove(this List<Visual> parts, float height) =>
        parts.OfType<SpriteVisual>().Select(static part => part.Bounds).Where(place => place.High.Y > height).Aggregate(static (all, place) => all.Union(place));
}

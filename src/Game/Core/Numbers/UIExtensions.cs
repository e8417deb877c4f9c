namespace Mirevale.Core.Numbers;

public static class UIExtensions
{
    public static Box GetWorldCornersAsRect(this UiRect element) => MUtils.GetWorldRectNonAlloc(element);

    public static void Anchor(this UiRect element, float minX, float minY, float maxX, float maxY) =>
        (element.AnchorLow, element.AnchorHigh) = (new(minX, minY), new(maxX, maxY));

    /// <summary>Sets the offsets of the bottom left and top right corners from their anchors.</summary>
    public static void Offset(this UiRect element, float minX, float minY, float maxX, float maxY) =>
        (element.OffsetLow, element.OffsetHigh) = (new(minX, minY), new(maxX, maxY));
}

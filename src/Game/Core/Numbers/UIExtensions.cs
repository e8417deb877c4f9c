namespace Mirevale.Core.Numbers;

public static class UIExtensions
{
    public static Box GetWorldCornersAsRect(this UiRect element) => MUtils.GetWorldRectNonAlloc(element);

    public static void Anchor(this UiRect element, float minX, float minY, float maxX, float maxY) =>
        (element.AnchorLow, element.AnchorHigh) = (new(minX, minY), new(maxX, maxY));

    /// <summary>Of its bottom-left and its top-right corner, each from its anchor.</summary>
    public static void Offset(this UiRect element, float minX, float minY, float maxX, float maxY) =>
        (element.OffsetLow, element.OffsetHigh) = (new(minX, minY), new(maxX, maxY));
}

namespace Mirevale.Core.Values;

/// <summary>A place for a part of the interface, as a designer writes it down.</summary>
public class RectTransformLocation
{
    public Vector2 AnchorMin;
    public Vector2 AnchorMax;

    /// <summary>Of the pivot, from the anchors.</summary>
    public Vector2 AnchoredPosition;

    /// <summary>The size beyond the anchors.</summary>
    public Vector2 SizeDelta;
}

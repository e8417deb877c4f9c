namespace Mirevale.Core.Values;

/// <summary>The position and size of a UI element, as written in data files.</summary>
public class RectTransformLocation
{
    public Vector2 AnchorMin;
    public Vector2 AnchorMax;
    public Vector2 AnchoredPosition;   // from the anchors to the pivot
    public Vector2 SizeDelta;   // the size minus the distance between the anchors
}

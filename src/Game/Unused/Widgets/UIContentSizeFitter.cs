namespace Mirevale.Unused.Widgets;

/// <summary>Makes a UI element as long as several other elements combined, wherever those are in the hierarchy.</summary>
public class UIContentSizeFitter : Component
{
    const float MinSize = 0.01f;

    public Axis2D Axis;
    public UIPadding Padding = new();
    public UiRect Root;
    public List<UiRect> IncludeList = [];
    public List<UiRect> IgnoreList = [];

    public float ScaleFactor => Root.Object.WorldScale.Y;

    public void FitSizeToChildren()
    {
        int axis = Axis.ToIndex();
        float min = float.MaxValue, max = float.MinValue;
        Span<Vector2> corners = stackalloc Vector2[4];
        foreach (UiRect rect in IncludeList)
        {
            if (!rect.Exists() || IgnoreList.Contains(rect))
                continue;
            rect.GetCorners(corners);
            foreach (Vector2 corner in corners)
                (min, max) = (Math.Min(min, corner[axis] / ScaleFactor), Math.Max(max, corner[axis] / ScaleFactor));
        }
        Vector2 size = Root.ExtraSize;
        size[axis] = Math.Max(MinSize, max - min);
        Root.ExtraSize = size + new Vector2(Padding.Left + Padding.Right, Padding.Top + Padding.Bottom);
    }
}

namespace Mirevale.Unused.Widgets;

/// <summary>Makes a rectangle as long as some others together, wherever those stand.</summary>
public class UIContentSizeFitter : Component
{
    const float Smallest = 0.01f;

    public Axis2D Axis;
    public UIPadding Padding = new();
    public UiRect Root;
    public List<UiRect> IncludeList = [];
    public List<UiRect> IgnoreList = [];

    public float ScaleFactor => Root.Object.WorldScale.Y;

    public void FitSizeToChildren()
    {
        int along = Axis.ToIndex();
        float min = float.MaxValue, max = float.MinValue;
        Span<Vector2> corners = stackalloc Vector2[4];
        foreach (UiRect rect in IncludeList)
        {
            if (!rect.Exists() || IgnoreList.Contains(rect))
                continue;
            rect.Corners(corners);
            foreach (Vector2 corner in corners)
                (min, max) = (Math.Min(min, corner[along] / ScaleFactor), Math.Max(max, corner[along] / ScaleFactor));
        }
        Vector2 size = Root.Extra;
        size[along] = Math.Max(Smallest, max - min);
        Root.Extra = size + new Vector2(Padding.Left + Padding.Right, Padding.Top + Padding.Bottom);
    }
}

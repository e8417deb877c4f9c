using System.Numerics;

namespace Engine;

/// <summary>Shows the position of the ScrollView that contains it, and scrolls when dragged. Its child is the handle.</summary>
public sealed class ScrollBar : LayoutComponent, ILayout, IDrag
{
    const float MinHandleLength = 24;

    public bool Horizontal { get; set => Set(ref field, value); }

    int Axis => Horizontal ? 0 : 1;
    ScrollView? View => GetInParents<ScrollView>();

    void IDrag.OnDrag(UiPointer pointer)
    {
        if (View is not { } view)
            return;
        float track = Object.Rect!.Size[Axis], direction = track - HandleLength(view.VisibleFraction[Axis], track);
        if (direction <= 0)
            return;
        Vector2 at = view.Position;
        at[Axis] = Math.Clamp(at[Axis] + pointer.DeltaIn(Object)[Axis] / direction, 0, 1);
        view.Position = at;
    }

    static float HandleLength(float seen, float track) => Math.Min(track, Math.Max(MinHandleLength, seen * track));

    void ILayout.Arrange(Vector2 size)
    {
        Vector2 low = default, high = size;
        if (View is { } view)
        {
            float handle = view.VisibleFraction[Axis] < 1 ? HandleLength(view.VisibleFraction[Axis], size[Axis]) : 0;
            low[Axis] = view.Position[Axis] * (size[Axis] - handle);
            high[Axis] = low[Axis] + handle;
        }
        foreach (UiRect child in new LayoutChildren(Object.Children))
            child.PlaceByAnchors(new(low, high));
    }
}

using System.Numerics;

namespace Engine;

/// <summary>Shows the position of the <see cref="ScrollView"/> that contains it, and scrolls when dragged. Its child is the handle.</summary>
public sealed class ScrollBar : LayoutComponent, ILayout, IDrag
{
    const float MinHandleLength = 24;   // UI units

    public bool Horizontal { get; set => Set(ref field, value); }

    int Axis => Horizontal ? 0 : 1;
    ScrollView? View => GetInParents<ScrollView>();

    void IDrag.OnDrag(UiPointer pointer)
    {
        if (View is not { } view)
            return;
        float trackLength = Object.Rect!.Size[Axis], travel = trackLength - GetHandleLength(view.VisibleFraction[Axis], trackLength);
        if (travel <= 0)
            return;
        Vector2 position = view.Position;
        position[Axis] = Math.Clamp(position[Axis] + pointer.DeltaIn(Object)[Axis] / travel, 0, 1);
        view.Position = position;
    }

    static float GetHandleLength(float visibleFraction, float trackLength) => Math.Min(trackLength, Math.Max(MinHandleLength, visibleFraction * trackLength));

    void ILayout.Arrange(Vector2 size)
    {
        Vector2 low = default, high = size;
        if (View is { } view)
        {
            float handleLength = view.VisibleFraction[Axis] < 1 ? GetHandleLength(view.VisibleFraction[Axis], size[Axis]) : 0;
            low[Axis] = view.Position[Axis] * (size[Axis] - handleLength);
            high[Axis] = low[Axis] + handleLength;
        }
        foreach (UiRect child in new LayoutChildren(Object.Children))
            child.PlaceByAnchors(new(low, high));
    }
}

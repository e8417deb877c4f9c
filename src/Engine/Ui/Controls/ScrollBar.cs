using System.Numerics;

namespace Engine;

/// <summary>Shows in a track, with its first child as the handle, where the ScrollView above it stands, and moves it.</summary>
public sealed class ScrollBar : LayoutPart, IArranges, IDrag
{
    const float ShortestHandle = 24;

    public bool Horizontal { get; set => Set(ref field, value); }

    int Axis => Horizontal ? 0 : 1;
    ScrollView? View => Above<ScrollView>();

    void IDrag.OnDrag(UiPointer pointer)
    {
        if (View is not { } view)
            return;
        float track = Object.Rect!.Size[Axis], way = track - Handle(view.Seen[Axis], track);
        if (way <= 0)
            return;
        Vector2 at = view.At;
        at[Axis] = Math.Clamp(at[Axis] + pointer.MovedIn(Object)[Axis] / way, 0, 1);
        view.At = at;
    }

    static float Handle(float seen, float track) => Math.Min(track, Math.Max(ShortestHandle, seen * track));

    void IArranges.Arrange(Vector2 size)
    {
        Vector2 low = default, high = size;
        if (View is { } view)
        {
            float handle = view.Seen[Axis] < 1 ? Handle(view.Seen[Axis], size[Axis]) : 0;
            low[Axis] = view.At[Axis] * (size[Axis] - handle);
            high[Axis] = low[Axis] + handle;
        }
        foreach (UiRect child in new LayoutChildren(Object.Children))
            child.PutByAnchors(new(low, high));
    }
}

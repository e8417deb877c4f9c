using System.Numerics;

namespace Engine;

/// <summary>Collects everything a canvas shows, in drawing order, with the state inherited from its parents. Clips are in the canvas's world space.</summary>
sealed class CanvasContent
{
    public readonly record struct Item(Graphic Graphic, InheritedState State);

    public readonly record struct InheritedState(Matrix3x2 Transform, Box? Clip, float Alpha, bool BlocksPointer);

    public readonly List<Item> Items = [];

    bool _isHitTest;

    /// <param name="pointer">Limits the result to what may receive pointer events at this point. Null collects everything visible.</param>
    public void Collect(Canvas canvas, Vector2? pointer = null)
    {
        Items.Clear();
        _isHitTest = pointer is not null;
        Collect(canvas.Object, new(default, pointer is { } point ? new(point, point) : null, 1, true), isScrollContent: false);
    }

    void Collect(SceneObject o, InheritedState state, bool isScrollContent)
    {
        if (!o.Active)
            return;
        state = state with { Transform = o.Matrix };
        ClipRect? clipRect = null;
        foreach (Component c in o.Components)
            if (c is UiGroup { Enabled: true } group)
                state = state with { Alpha = state.Alpha * group.Alpha, BlocksPointer = state.BlocksPointer && group.BlocksPointer };
            else if (c is ClipRect { Enabled: true } clip)
                clipRect = clip;
        if (_isHitTest ? !state.BlocksPointer : state.Alpha <= 0)
            return;
        foreach (Component c in o.Components)
            if (c is Graphic { Enabled: true } graphic && (_isHitTest || graphic.Color.A > 0))
                Items.Add(new(graphic, state));
        if (clipRect is not null)
        {
            Box area = clipRect.Area.Transformed(state.Transform), outer = state.Clip ?? area;
            if (!area.Overlaps(outer))
                return;
            state = state with { Clip = area.ClampedTo(outer) };
        }
        SceneObject? content = (clipRect as ScrollView)?.Content;
        foreach (SceneObject child in o.Children)
            if (!isScrollContent || IsNear(child, state.Clip!.Value))
                Collect(child, state, isScrollContent: child == content);
    }

    /// <summary>Returns whether a list row is close enough to be visible, which keeps long lists fast. A row's content may extend beyond the row by up to the row's own size.</summary>
    static bool IsNear(SceneObject row, Box clip)
    {
        Box area = row.Rect!.Area;
        return clip.Overlaps(new Box(area.Low - area.Size, area.High + area.Size).Transformed(row.Matrix));
    }
}

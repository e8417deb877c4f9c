using System.Numerics;

namespace Engine;

/// <summary>What a canvas shows, in drawing order, each thing with what its surroundings make of it. Clips are in the canvas's world.</summary>
sealed class CanvasContent
{
    public readonly record struct Item(Graphic Graphic, Surroundings In);

    public readonly record struct Surroundings(Matrix3x2 Place, Box? Clip, float Alpha, bool BlocksPointer);

    public readonly List<Item> Items = [];

    bool _isForPointer;

    /// <param name="pointer">Only what may catch it there; null for all that is seen.</param>
    public void Read(Canvas canvas, Vector2? pointer = null)
    {
        Items.Clear();
        _isForPointer = pointer is not null;
        Read(canvas.Object, new(default, pointer is { } point ? new(point, point) : null, 1, true), scrolls: false);
    }

    void Read(SceneObject o, Surroundings around, bool scrolls)
    {
        if (!o.Active)
            return;
        around = around with { Place = o.Matrix };
        ClipRect? cut = null;
        foreach (Component c in o.Components)
            if (c is UiGroup { Enabled: true } group)
                around = around with { Alpha = around.Alpha * group.Alpha, BlocksPointer = around.BlocksPointer && group.BlocksPointer };
            else if (c is ClipRect { Enabled: true } clip)
                cut = clip;
        if (_isForPointer ? !around.BlocksPointer : around.Alpha <= 0)
            return;
        foreach (Component c in o.Components)
            if (c is Graphic { Enabled: true } graphic && (_isForPointer || graphic.Color.A > 0))
                Items.Add(new(graphic, around));
        if (cut is not null)
        {
            Box area = cut.Area.Through(around.Place), outer = around.Clip ?? area;
            if (!area.Overlaps(outer))
                return;
            around = around with { Clip = area.Cut(outer) };
        }
        SceneObject? content = (cut as ScrollView)?.Content;
        foreach (SceneObject child in o.Children)
            if (!scrolls || IsNear(child, around.Clip!.Value))
                Read(child, around, scrolls: child == content);
    }

    /// <summary>A long list costs only the rows that are seen. What stands on a row may overhang it by the row's own size.</summary>
    static bool IsNear(SceneObject row, Box clip)
    {
        Box area = row.Rect!.Area;
        return clip.Overlaps(new Box(area.Low - area.Size, area.High + area.Size).Through(row.Matrix));
    }
}

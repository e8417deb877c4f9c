using System.Numerics;

namespace Engine;

/// <summary>What a canvas shows, in drawing order, each thing with what its surroundings make of it. Clips are in the canvas's world.</summary>
sealed class CanvasContent
{
    public readonly record struct Item(Graphic Graphic, Surroundings In);

    public readonly record struct Surroundings(Matrix3x2 Place, Box? Clip, float Alpha, bool BlocksPointer);

    public readonly List<Item> Items = [];

    public void Read(Canvas canvas)
    {
        Items.Clear();
        Read(canvas.Object, new(default, null, 1, true));
    }

    void Read(SceneObject o, Surroundings around)
    {
        if (!o.Active)
            return;
        around = around with { Place = o.Matrix };
        Box? clip = around.Clip;
        foreach (Component c in o.Components)
            if (c is UiGroup { Enabled: true } group)
                around = around with { Alpha = around.Alpha * group.Alpha, BlocksPointer = around.BlocksPointer && group.BlocksPointer };
            else if (c is ClipRect { Enabled: true } cut)
                clip = cut.Area.Through(around.Place) is var area && clip is { } outer ? area.Cut(outer) : area;
        foreach (Component c in o.Components)
            if (c is Graphic { Enabled: true } graphic)
                Items.Add(new(graphic, around));
        around = around with { Clip = clip };
        bool scrolls = clip is not null && o.Parent?.Get<ScrollView>()?.Content == o;
        foreach (SceneObject child in o.Children)
            if (!scrolls || IsNear(child, clip!.Value))
                Read(child, around);
    }

    /// <summary>A long list costs only the rows that are seen. What stands on a row may overhang it by the row's own size.</summary>
    static bool IsNear(SceneObject row, Box clip)
    {
        Box area = row.Rect!.Area;
        return clip.Overlaps(new Box(area.Low - area.Size, area.High + area.Size).Through(row.Matrix));
    }
}

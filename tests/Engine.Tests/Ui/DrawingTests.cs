using System.Numerics;

namespace Engine.Tests.Ui;

public class DrawingTests
{
    sealed class RecordingHost : BareHost
    {
        public readonly RecordingRenderer Recorded = new();
        public override IRenderer? Renderer => Recorded;
    }

    class MeshCounter : Component, IVertexModifier
    {
        public int MeshCount;
        public Action<List<WideVertex>>? Modify;

        public void ModifyVertices(List<WideVertex> corners)
        {
            MeshCount++;
            Modify?.Invoke(corners);
        }
    }

    /// <summary>Stretches its children to the available space, and counts how often it does so.</summary>
    sealed class CountingLayout : LayoutComponent, ILayout
    {
        public int ArrangeCount;

        public void Arrange(Vector2 size)
        {
            ArrangeCount++;
            foreach (UiRect child in new LayoutChildren(Object.Children))
                child.PlaceByAnchors(new(default, size));
        }
    }

    static RecordingHost Show(params SceneObject[] elements)
    {
        var host = new RecordingHost { Size = new(640, 360) };   // half a pixel per UI unit
        Loop.Begin(host);
        SceneObject page = new("page") { new Canvas() };
        foreach (SceneObject element in elements)
            page.Add(element);
        Scenes.Active.Add(page);
        Loop.Frame(1);
        return host;
    }

    [Fact]
    public void Static_pages_need_no_layout_meshes_or_memory()
    {
        var counters = new List<MeshCounter>();
        SceneObject rows = new("rows") { new Column { Spacing = 4 } };
        for (int i = 0; i < 100; i++)
        {
            counters.Add(new());
            rows.Add(new SceneObject("row")
            {
                new LayoutSize(height: 60), new Image { Color = Color.Parse("#45367F") }, counters[^1], new Row { Padding = 8 },
                new SceneObject("icon") { new LayoutSize(48, 48), new Image { Mode = ImageMode.Filled, Fill = 0.7f, FillDirection = FillDirection.Clockwise } },
                new SceneObject("name") { new LayoutSize { Flexible = 1 }, new Label { Text = $"Row {i}" } },
            });
        }
        var layout = new CountingLayout();
        SceneObject list = new("list") { new ScrollView(), rows };
        RecordingHost host = Show(new SceneObject("page") { layout, list });
        Input.Queue.Finger(0, TouchPhase.Moved, new(100, 100));
        Loop.Frame(30);

        (int arrangeCount, int meshCount) = (layout.ArrangeCount, counters.Sum(c => c.MeshCount));
        Assert.InRange(meshCount, 1, 100);
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        Loop.Frame(100);
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Assert.Equal((arrangeCount, meshCount, 0), (layout.ArrangeCount, counters.Sum(c => c.MeshCount), bytes));
        Assert.InRange(host.Recorded.Drawn.Count, 100, 300);   // rows outside the view only draw their image, because its vertex modifier could move it anywhere
    }

    [Fact]
    public void Elements_are_drawn_in_tree_order_clipped_and_faded()
    {
        RecordingHost host = Show(
            new("view")
            {
                UiRect.At(Anchor.BottomLeft, new(100, 100)), new ClipRect { Insets = 10 }, new UiGroup { Alpha = 0.5f }, new Image(),
                new SceneObject("a", position: new(20, 0)) { new Image { Color = new(1, 0, 0) } },
                new SceneObject("far", position: new(200, 0)) { new Image() },
                new SceneObject("clear") { new UiGroup { Alpha = 0 }, new Image() },
            },
            new("b", scale: new(0.5f), flipped: true) { UiRect.At(Anchor.BottomLeft, new(100, 100), new(60, 0)), new Image() });
        Box clip = new(new(5), new(45));
        Assert.Equal(
            [(new(new(0), new(50)), 0x80FFFFFFu, null), (new(new(10, 0), new(60, 50)), 0x800000FFu, clip), (new(new(30, 0), new(5, 25)), 0xFFFFFFFFu, null)],
            host.Recorded.Drawn);
    }

    /// <summary>Images and text use different textures, and every change of texture costs time.</summary>
    [Fact]
    public void Texts_are_drawn_together_unless_something_covers_them()
    {
        Color plate = new(0, 1, 0), ink = new(1, 0, 0), cover = new(0, 0, 1);
        SceneObject CreatePlate(float x, Color color, params SceneObject[] children)
        {
            SceneObject element = new("thing") { UiRect.At(Anchor.BottomLeft, new(100, 100), new(x, 0)), new Image { Color = color } };
            foreach (SceneObject child in children)
                element.Add(child);
            return element;
        }
        SceneObject CreateText() => new("text") { new Label { Text = "I", Color = ink } };

        RecordingHost host = Show(CreatePlate(0, plate, CreateText()), CreatePlate(150, plate, CreateText()), CreatePlate(150, cover), CreatePlate(300, plate, CreateText()), CreatePlate(450, plate));
        Assert.Equal([plate, plate, ink, ink, cover, plate, plate, ink], host.Recorded.Drawn.Select(static drawn => Color.Unpack(drawn.Color)));
    }

    [Fact]
    public void Vertex_modifiers_can_replace_all_vertices()
    {
        var counter = new MeshCounter
        {
            Modify = corners =>
            {
                corners.Clear();
                for (int i = 0; i < 8; i++)
                    corners.Add(new WideVertex { Position = new(i, i), Color = uint.MaxValue });
            }
        };
        SceneObject element = new("thing") { new Image(), counter };
        RecordingHost host = Show(element);
        Assert.Equal(2, host.Recorded.Drawn.Count);
        counter.Modify = _ => { };
        element.Get<Image>()!.Invalidate();
        Loop.Frame(2);
        Assert.Single(host.Recorded.Drawn);
        Assert.Equal(2, counter.MeshCount);
    }

    /// <summary>Checks the size and the centre of the visible part of a 100 × 100 image.</summary>
    [Theory]
    [InlineData(FillDirection.Right, 0.25f, 90, 0.125f, 0.5f)]
    [InlineData(FillDirection.Down, 0.25f, 90, 0.5f, 0.875f)]
    [InlineData(FillDirection.Clockwise, 0.25f, 90, 0.75f, 0.75f)]
    [InlineData(FillDirection.CounterClockwise, 0.5f, 0, 0.5f, 0.75f)]
    [InlineData(FillDirection.Clockwise, 1, 30, 0.5f, 0.5f)]
    public void Filled_images_show_the_right_part(FillDirection direction, float fraction, float origin, float x, float y)
    {
        var quads = new ImageQuads();
        ImageFill.Add(quads, new(default, new(100)), Box.Unit, fraction, direction, origin);
        float area = 0;
        Vector2 center = default;
        for (int i = 0; i < quads.Corners.Length; i += 4)
            foreach ((Vector2 a, Vector2 b, Vector2 c) in (ReadOnlySpan<(Vector2, Vector2, Vector2)>)[GetTriangle(quads.Corners, i, 1), GetTriangle(quads.Corners, i, 2)])
            {
                float size = Math.Abs((b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X)) / 2;
                area += size;
                center += (a + b + c) / 3 * size;
            }
        Assert.Equal(fraction * 10000, area, 1f);
        Assert.Equal(0, Vector2.Distance(new Vector2(x, y) * 100, center / area), 0.1f);
    }

    static (Vector2, Vector2, Vector2) GetTriangle(ReadOnlySpan<Vertex> corners, int first, int offset) =>
        (corners[first].Position, corners[first + offset].Position, corners[first + offset + 1].Position);
}

using System.Numerics;

namespace Engine.Tests.Ui;

public class DrawingTests
{
    sealed class Screen : BareHost
    {
        public readonly RecordingPainter Recorded = new();
        public override IRenderer? Renderer => Recorded;
    }

    class Counter : Component, IVertexModifier
    {
        public int Meshes;
        public Action<List<WideVertex>>? Does;

        public void ModifyVertices(List<WideVertex> corners)
        {
            Meshes++;
            Does?.Invoke(corners);
        }
    }

    /// <summary>A column that counts its turns.</summary>
    sealed class CountingLayout : LayoutComponent, ILayout
    {
        public int Turns;

        public void Arrange(Vector2 size)
        {
            Turns++;
            foreach (UiRect child in new LayoutChildren(Object.Children))
                child.PlaceByAnchors(new(default, size));
        }
    }

    static Screen Show(params SceneObject[] things)
    {
        var screen = new Screen { Size = new(640, 360) };   // half a pixel a unit
        Loop.Begin(screen);
        SceneObject page = new("page") { new Canvas() };
        foreach (SceneObject thing in things)
            page.Add(thing);
        Scenes.Active.Add(page);
        Loop.Frame(1);
        return screen;
    }

    [Fact]
    public void A_still_page_costs_no_layout_no_mesh_and_no_memory()
    {
        var counters = new List<Counter>();
        SceneObject rows = new("rows") { new Column { Spacing = 4 } };
        for (int i = 0; i < 100; i++)
        {
            counters.Add(new());
            rows.Add(new SceneObject("row")
            {
                new LayoutSize(height: 60), new Image { Color = Color.Parse("#45367F") }, counters[^1], new Row { Padding = 8 },
                new SceneObject("icon") { new LayoutSize(48, 48), new Image { Mode = ImageMode.Filled, Fill = 0.7f, Direction = FillDirection.Clockwise } },
                new SceneObject("name") { new LayoutSize { Flexible = 1 }, new Label { Text = $"Row {i}" } },
            });
        }
        var layout = new CountingLayout();
        SceneObject list = new("list") { new ScrollView(), rows };
        Screen screen = Show(new SceneObject("page") { layout, list });
        Input.Queue.Finger(0, TouchPhase.Moved, new(100, 100));
        Loop.Frame(30);

        (int turns, int meshes) = (layout.Turns, counters.Sum(c => c.Meshes));
        Assert.InRange(meshes, 1, 100);
        long bytes = GC.GetAllocatedBytesForCurrentThread();
        Loop.Frame(100);
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        Assert.Equal((turns, meshes, 0), (layout.Turns, counters.Sum(c => c.Meshes), bytes));
        Assert.InRange(screen.Recorded.Drawn.Count, 100, 300);   // of most rows only the reshaped image, which might be anywhere
    }

    [Fact]
    public void Things_are_drawn_in_the_tree_s_order_cut_and_faded()
    {
        Screen screen = Show(
            new("view")
            {
                UiRect.At(Anchor.BottomLeft, new(100, 100)), new ClipRect { Insets = 10 }, new UiGroup { Alpha = 0.5f }, new Image(),
                new SceneObject("a", at: new(20, 0)) { new Image { Color = new(1, 0, 0) } },
                new SceneObject("far", at: new(200, 0)) { new Image() },
                new SceneObject("clear") { new UiGroup { Alpha = 0 }, new Image() },
            },
            new("b", scale: new(0.5f), flipped: true) { UiRect.At(Anchor.BottomLeft, new(100, 100), new(60, 0)), new Image() });
        Box cut = new(new(5), new(45));
        Assert.Equal(
            [(new(new(0), new(50)), 0x80FFFFFFu, null), (new(new(10, 0), new(60, 50)), 0x800000FFu, cut), (new(new(30, 0), new(5, 25)), 0xFFFFFFFFu, null)],
            screen.Recorded.Drawn);
    }

    /// <summary>Pictures lie on one texture and letters on another: each change between them costs.</summary>
    [Fact]
    public void Texts_are_drawn_together_unless_something_covers_them()
    {
        Color plate = new(0, 1, 0), ink = new(1, 0, 0), cover = new(0, 0, 1);
        SceneObject Thing(float x, Color color, params SceneObject[] below)
        {
            SceneObject thing = new("thing") { UiRect.At(Anchor.BottomLeft, new(100, 100), new(x, 0)), new Image { Color = color } };
            foreach (SceneObject each in below)
                thing.Add(each);
            return thing;
        }
        SceneObject Text() => new("text") { new Label { Text = "I", Color = ink } };

        Screen screen = Show(Thing(0, plate, Text()), Thing(150, plate, Text()), Thing(150, cover), Thing(300, plate, Text()), Thing(450, plate));
        Assert.Equal([plate, plate, ink, ink, cover, plate, plate, ink], screen.Recorded.Drawn.Select(static drawn => Color.Unpack(drawn.Color)));
    }

    [Fact]
    public void A_reshaper_may_replace_everything()
    {
        var counter = new Counter
        {
            Does = corners =>
            {
                corners.Clear();
                for (int i = 0; i < 8; i++)
                    corners.Add(new WideVertex { Position = new(i, i), Color = uint.MaxValue });
            }
        };
        SceneObject thing = new("thing") { new Image(), counter };
        Screen screen = Show(thing);
        Assert.Equal(2, screen.Recorded.Drawn.Count);
        counter.Does = _ => { };
        thing.Get<Image>()!.Invalidate();
        Loop.Frame(2);
        Assert.Single(screen.Recorded.Drawn);
        Assert.Equal(2, counter.Meshes);
    }

    /// <summary>The area of a filled image of 100 x 100 pixels, and the middle of what is seen.</summary>
    [Theory]
    [InlineData(FillDirection.Right, 0.25f, 90, 0.125f, 0.5f)]
    [InlineData(FillDirection.Down, 0.25f, 90, 0.5f, 0.875f)]
    [InlineData(FillDirection.Clockwise, 0.25f, 90, 0.75f, 0.75f)]
    [InlineData(FillDirection.CounterClockwise, 0.5f, 0, 0.5f, 0.75f)]
    [InlineData(FillDirection.Clockwise, 1, 30, 0.5f, 0.5f)]
    public void A_filled_image_shows_its_share(FillDirection direction, float share, float origin, float x, float y)
    {
        var quads = new ImageQuads();
        ImageFill.Add(quads, new(default, new(100)), Box.Unit, share, direction, origin);
        float area = 0;
        Vector2 middle = default;
        for (int i = 0; i < quads.Corners.Length; i += 4)
            foreach ((Vector2 a, Vector2 b, Vector2 c) in (ReadOnlySpan<(Vector2, Vector2, Vector2)>)[Triangle(quads.Corners, i, 1), Triangle(quads.Corners, i, 2)])
            {
                float size = Math.Abs((b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X)) / 2;
                area += size;
                middle += (a + b + c) / 3 * size;
            }
        Assert.Equal(share * 10000, area, 1f);
        Assert.Equal(0, Vector2.Distance(new Vector2(x, y) * 100, middle / area), 0.1f);
    }

    static (Vector2, Vector2, Vector2) Triangle(ReadOnlySpan<Vertex> corners, int quad, int second) =>
        (corners[quad].Position, corners[quad + second].Position, corners[quad + second + 1].Position);
}

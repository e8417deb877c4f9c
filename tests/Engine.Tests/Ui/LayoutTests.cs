using System.Numerics;

namespace Engine.Tests.Ui;

public class LayoutTests
{
    static UiRect CreateFloatingRect(Vector2 anchor, float size)
    {
        UiRect rect = UiRect.At(anchor, new(size));
        rect.IgnoresLayout = true;
        return rect;
    }

    static SceneObject CreateBlock(string name, float width, float height, float flexible = 0) => new(name) { new LayoutSize(width, height) { Flexible = flexible } };

    /// <summary>Describes the object's position and size in canvas units, measured from the canvas's bottom left corner.</summary>
    static string DescribeRect(SceneObject canvasObject, SceneObject sceneObject)
    {
        Vector2[] canvas = new Vector2[4], corners = new Vector2[4];
        canvasObject.Get<UiRect>()!.GetCorners(canvas);
        sceneObject.Get<UiRect>()!.GetCorners(corners);
        Vector2 low = (corners[0] - canvas[0]) / canvasObject.Get<Canvas>()!.Factor, size = (corners[2] - corners[0]) / canvasObject.Get<Canvas>()!.Factor;
        return FormattableString.Invariant($"{sceneObject.Name} {low.X:0.#},{low.Y:0.#} {size.X:0.#}x{size.Y:0.#}");
    }

    static SceneObject CreatePanel(params Component[] components)
    {
        SceneObject panel = new("panel") { UiRect.At(Anchor.BottomLeft, new(300, 200)) };
        foreach (Component component in components)
            panel.Add(component);
        return panel;
    }

    static SceneObject AddChildren(SceneObject parent, params SceneObject[] children)
    {
        foreach (SceneObject child in children)
            parent.Add(child);
        return parent;
    }

    public static readonly TheoryData<string, Func<SceneObject>, string> Cases = new()
    {
        { "objects without a rectangle fill their parent", () => AddChildren(CreatePanel(), new SceneObject("a")), "a 0,0 300x200" },
        { "the position of an object shifts it", () => AddChildren(CreatePanel(), new SceneObject("a", position: new(5, -5))), "a 5,-5 300x200" },
        { "anchors and offsets", () => AddChildren(CreatePanel(), new("a") { UiRect.Fill(new(10, 20, 30, 40)) }, new("b") { UiRect.At(Anchor.TopRight, new(50, 20), new(-5, -5)) }), "a 10,20 260x140; b 245,175 50x20" },
        { "flexible elements share the rest of a row", () => AddChildren(CreatePanel(new Row { Padding = 10, Spacing = 5 }), CreateBlock("a", 50, 20), CreateBlock("b", 0, 30, 1), CreateBlock("c", 20, 300, 3)), "a 10,90 50x20; b 65,85 50x30; c 120,10 170x180" },
        { "a row with equal widths", () => AddChildren(CreatePanel(new Row { EqualWidths = true, Spacing = 20 }), CreateBlock("a", 50, 20), CreateBlock("b", 60, 20)), "a 0,90 140x20; b 160,90 140x20" },
        { "a row with equal widths, except for an element that needs more", () => AddChildren(CreatePanel(new Row { EqualWidths = true, Spacing = 20 }), CreateBlock("a", 50, 20), CreateBlock("b", 170, 20)), "a 0,90 80x20; b 100,90 200x20" },
        { "floating elements ignore the row", () => AddChildren(CreatePanel(new Row()), CreateBlock("a", 50, 20), new("badge") { CreateFloatingRect(Anchor.TopRight, 30) }, CreateBlock("b", 60, 20)), "a 0,90 50x20; badge 270,170 30x30; b 50,90 60x20" },
        { "a row without flexible elements is aligned", () => AddChildren(CreatePanel(new Row { Align = Anchor.TopRight, Stretches = true }), CreateBlock("a", 50, 20), CreateBlock("b", 60, 20)), "a 190,0 50x200; b 240,0 60x200" },
        { "elements shrink if there isn't enough room", () => AddChildren(CreatePanel(new Row()), CreateBlock("a", 100, 20), AddChildren(new("b") { new LayoutSize(300, 20) { Min = default } }), AddChildren(new("c") { new LayoutSize(100, 20) { Min = default } })), "a 0,90 100x20; b 100,90 150x20; c 250,90 50x20" },
        { "a column stretches its children", () => AddChildren(CreatePanel(new Column { Padding = new(10, 0), Spacing = 5 }), CreateBlock("a", 50, 20), CreateBlock("b", 50, 30)), "a 10,180 280x20; b 10,145 280x30" },
        { "a column that doesn't stretch its children", () => AddChildren(CreatePanel(new Column { Stretches = false, Align = Anchor.BottomRight }), CreateBlock("a", 50, 20), CreateBlock("b", 50, 0, 1)), "a 250,180 50x20; b 250,0 50x180" },
        { "a grid starts a new row when the next cell doesn't fit", () => AddChildren(CreatePanel(new Grid { Cell = new(90, 50), Spacing = new(15, 10), Align = Anchor.Top }), new("a"), new("b"), new("c"), new("d")), "a 0,150 90x50; b 105,150 90x50; c 210,150 90x50; d 0,90 90x50" },
        { "stretched cells fill the grid", () => AddChildren(CreatePanel(new Grid { Cell = new(90, 50), StretchesCells = true }), new("a"), new("b"), new("c"), new("d")), "a 0,100 100x100; b 100,100 100x100; c 200,100 100x100; d 0,0 100x100" },
        { "inactive elements take up no room", () => AddChildren(CreatePanel(new Row()), CreateBlock("a", 50, 20), new("hidden", active: false) { new LayoutSize(99, 99) }, CreateBlock("b", 60, 20)), "a 0,90 50x20; b 50,90 60x20" },
        { "a layout inside a layout", () => AddChildren(CreatePanel(new Column()), AddChildren(new("a") { new Row { Padding = 5 } }, CreateBlock("a1", 10, 20)), CreateBlock("b", 0, 10)), "a 0,170 300x30; b 0,160 300x10" },
        { "content grows around the pivot", () => AddChildren(CreatePanel(), AddChildren(new("a") { UiRect.At(Anchor.TopLeft, new(100, 0)), new Column(), new FitContent { Width = true } }, CreateBlock("a1", 70, 20), CreateBlock("a2", 80, 20))), "a 0,160 80x40" },
        { "aspect ratios", () => AddChildren(CreatePanel(), new("a") { new KeepAspect { Ratio = 3 } }, new("b") { new KeepAspect { Ratio = 3, Mode = AspectMode.Cover } }, new("c") { new KeepAspect { Ratio = 2, Mode = AspectMode.WidthFromHeight } }), "a 0,50 300x100; b -150,0 600x200; c -50,0 400x200" },
        { "images without a rectangle are as large as their texture", () => AddChildren(CreatePanel(new Row()), new("a") { new Image { Texture = new(64, 32) } }, new("b") { UiRect.At(Anchor.Center, new(20, 20)), new Image { Texture = new(64, 32) } }), "a 0,84 64x32; b 64,90 20x20" },
    };

    [Theory, MemberData(nameof(Cases))]
    public void Layouts_place_their_children_as_expected(string description, Func<SceneObject> build, string expected)
    {
        Assert.NotEmpty(description);
        Loop.Begin();
        SceneObject panel = build(), canvas = Scenes.Active.Add(new("canvas") { new Canvas(), panel });
        Assert.Equal(expected, string.Join("; ", panel.Children.Where(c => c.Active).Select(c => DescribeRect(canvas, c))));
    }

    /// <summary>Creates a page with margins and an empty list that grows with its rows.</summary>
    static (SceneObject Canvas, SceneObject List) CreatePage()
    {
        SceneObject list = new("list") { new UiRect { AnchorLow = Anchor.TopLeft, AnchorHigh = Anchor.TopRight, Pivot = Anchor.Top, ExtraSize = default }, new Column { Padding = 10, Spacing = 5 }, new FitContent() };
        return (new("canvas") { new Canvas(), new SceneObject("page") { UiRect.Fill(40), list } }, list);
    }

    [Theory, InlineData(1280, 720, 1200), InlineData(1024, 768, 1200), InlineData(3440, 1440, 1640)]
    public void Lists_rebuilt_mid_frame_are_laid_out_correctly(int width, int height, float contentWidth)
    {
        Loop.Begin(new BareHost { Size = new(width, height) });
        (SceneObject canvas, SceneObject list) = CreatePage();
        Scenes.Active.Add(canvas);
        UiRect rect = list.Get<UiRect>()!;
        for (int i = 0; i < 4; i++)
            list.Add(CreateBlock($"{i}", 50, 20));
        Assert.Equal(new(contentWidth, 4 * 20 + 3 * 5 + 2 * 10), rect.Size);

        foreach (SceneObject row in list.Children)
            row.Destroy();
        var label = new Label { Wraps = true, Text = string.Join(' ', Enumerable.Repeat("word", 100)) };
        list.Add(new SceneObject("text") { label });
        list.Add(CreateBlock("new", 50, 30));
        float textHeight = label.HeightFor(contentWidth - 20);
        Assert.InRange(textHeight, 2 * label.FontSize, 20 * label.FontSize);
        Assert.Equal(new(contentWidth, textHeight + 5 + 30 + 2 * 10), rect.Size);

        float factor = canvas.Get<Canvas>()!.Factor;
        Vector2[] corners = new Vector2[4];
        list.Children[1].Get<UiRect>()!.GetCorners(corners);
        Vector2 topRight = new Vector2(width, height) - factor * new Vector2(50, 40 + 10 + textHeight + 5);
        Assert.Equal(0, Vector2.Distance(topRight, corners[2]), 0.01f);
        Assert.Equal(0, Vector2.Distance(topRight - factor * new Vector2(contentWidth - 20, 30), corners[0]), 0.01f);
    }

    [Fact]
    public void Pages_follow_the_window_size()
    {
        var host = new BareHost();
        Loop.Begin(host);
        SceneObject page = new("page") { UiRect.Fill(40) };
        Scenes.Active.Add(new("canvas") { new Canvas(), page });
        Assert.Equal(new(1200, 640), page.Get<UiRect>()!.Size);
        host.Size = new(1080, 1440);
        Loop.Frame(1);
        Assert.Equal((new(1080 / 1.125f - 80, 1200), new(540, 720)), (page.Get<UiRect>()!.Size, page.Position));
    }

    /// <summary>Makes random changes to a page, then compares its layout with one calculated from scratch.</summary>
    [Theory, InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6)]
    public void Partial_updates_give_the_same_layout_as_a_full_one(int seed)
    {
        Loop.Begin();
        GameRandom.Seed(seed);
        Random random = GameRandom.Shared;
        (SceneObject canvas, SceneObject list) = CreatePage();
        Scenes.Active.Add(canvas);
        SceneObject CreateRow() => new("row")
        {
            new Row { Spacing = 4 }, CreateBlock("icon", 20, 20),
            new SceneObject("text") { new LayoutSize { Flexible = 1 }, new Label { Wraps = true, Text = "some words " + new string('x', random.Next(1, 9)) } },
        };
        var rects = new List<UiRect>();
        for (int i = 0; i < 400; i++)
        {
            SceneObject? row = list.Children.Count > 0 ? list.Children[random.Next(list.Children.Count)] : null;
            switch (random.Next(11))
            {
                case 0 or 1 or 2: list.Add(CreateRow()); break;
                case 3: row?.Destroy(); break;
                case 4: row?.Active = !row.Active; break;
                case 5: row?.FindChild("text")?.Get<Label>()?.Text = string.Join(' ', Enumerable.Repeat("word", random.Next(200))); break;
                case 6: list.Parent!.Get<UiRect>()!.OffsetLow = new(random.Next(900), 0); break;
                case 7: row?.SiblingIndex = random.Next(list.Children.Count); break;
                case 8: list.Get<Column>()!.Spacing = random.Next(9); break;
                case 9: row?.Add(CreateBlock("late", random.Next(40), random.Next(40))); break;
                case 10: row?.SetParent(canvas); row?.SetParent(list, keepWorldTransform: false); break;
            }
            canvas.GetAllInChildren(rects);
            _ = rects[random.Next(rects.Count)].Size;
        }
        (Vector2, Vector2)[] GetPlacements() => [.. rects.Select(r => (r.Size, r.Object.Position))];
        (Vector2, Vector2)[] updated = GetPlacements();
        foreach (UiRect r in rects)
            r.MarkStale();
        Assert.Equal(GetPlacements(), updated);
        Assert.True(rects.Count > 20);
    }

    /// <summary>Resizes the grid's cells so three fit side by side.</summary>
    class CellFitter : Component
    {
        public int CallCount;

        protected override void OnRectChanged()
        {
            CallCount++;
            Get<Grid>()!.Cell = new(Get<UiRect>()!.Size.X / 3);
        }
    }

    [Fact]
    public void OnRectChanged_runs_in_the_next_frame_and_never_during_a_read()
    {
        Loop.Begin();
        var fitter = new CellFitter();
        SceneObject panel = AddChildren(CreatePanel(new Grid(), fitter), new SceneObject("a"));
        Scenes.Active.Add(new("canvas") { new Canvas(), panel });
        Assert.Equal(new(100), panel.Children[0].Get<UiRect>()!.Size);
        panel.Get<UiRect>()!.ExtraSize = new(600, 200);
        _ = panel.Get<UiRect>()!.Size;
        Assert.Equal(0, fitter.CallCount);
        Loop.Frame(2);
        Assert.Equal(1, fitter.CallCount);
        Assert.Equal(new(200), panel.Children[0].Get<UiRect>()!.Size);
    }
}

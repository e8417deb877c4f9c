using System.Numerics;

namespace Engine.Tests.Ui;

public class LayoutTests
{
    static UiRect Floating(Vector2 spot, float size)
    {
        UiRect rect = UiRect.At(spot, new(size));
        rect.IgnoresLayout = true;
        return rect;
    }

    static SceneObject Block(string name, float width, float height, float flexible = 0) => new(name) { new LayoutSize(width, height) { Flexible = flexible } };

    /// <summary>Where something stands on its canvas, from the bottom left, in the canvas's units.</summary>
    static string Places(SceneObject top, SceneObject o)
    {
        Vector2[] canvas = new Vector2[4], own = new Vector2[4];
        top.Get<UiRect>()!.Corners(canvas);
        o.Get<UiRect>()!.Corners(own);
        Vector2 low = (own[0] - canvas[0]) / top.Get<Canvas>()!.Factor, size = (own[2] - own[0]) / top.Get<Canvas>()!.Factor;
        return FormattableString.Invariant($"{o.Name} {low.X:0.#},{low.Y:0.#} {size.X:0.#}x{size.Y:0.#}");
    }

    static SceneObject Panel(params Component[] parts)
    {
        SceneObject panel = new("panel") { UiRect.At(Anchor.BottomLeft, new(300, 200)) };
        foreach (Component part in parts)
            panel.Add(part);
        return panel;
    }

    static SceneObject With(SceneObject parent, params SceneObject[] children)
    {
        foreach (SceneObject child in children)
            parent.Add(child);
        return parent;
    }

    public static readonly TheoryData<string, Func<SceneObject>, string> Cases = new()
    {
        { "without a rectangle of its own an object fills its parent", () => With(Panel(), new SceneObject("a")), "a 0,0 300x200" },
        { "what is built at a place is shifted there", () => With(Panel(), new SceneObject("a", at: new(5, -5))), "a 5,-5 300x200" },
        { "anchors and offsets", () => With(Panel(), new("a") { UiRect.Fill(new(10, 20, 30, 40)) }, new("b") { UiRect.At(Anchor.TopRight, new(50, 20), new(-5, -5)) }), "a 10,20 260x140; b 245,175 50x20" },
        { "a row gives what is spare to the flexible", () => With(Panel(new Row { Padding = 10, Spacing = 5 }), Block("a", 50, 20), Block("b", 0, 30, 1), Block("c", 20, 300, 3)), "a 10,90 50x20; b 65,85 50x30; c 120,10 170x180" },
        { "an even row", () => With(Panel(new Row { EqualWidths = true, Spacing = 20 }), Block("a", 50, 20), Block("b", 60, 20)), "a 0,90 140x20; b 160,90 140x20" },
        { "an even row with one that needs more than its share", () => With(Panel(new Row { EqualWidths = true, Spacing = 20 }), Block("a", 50, 20), Block("b", 170, 20)), "a 0,90 80x20; b 100,90 200x20" },
        { "what floats keeps to its anchors", () => With(Panel(new Row()), Block("a", 50, 20), new("badge") { Floating(Anchor.TopRight, 30) }, Block("b", 60, 20)), "a 0,90 50x20; badge 270,170 30x30; b 50,90 60x20" },
        { "without flexible ones a row stands where it is aligned", () => With(Panel(new Row { Align = Anchor.TopRight, Stretches = true }), Block("a", 50, 20), Block("b", 60, 20)), "a 190,0 50x200; b 240,0 60x200" },
        { "where room is short, each gives up what it can", () => With(Panel(new Row()), Block("a", 100, 20), With(new("b") { new LayoutSize(300, 20) { Min = default } }), With(new("c") { new LayoutSize(100, 20) { Min = default } })), "a 0,90 100x20; b 100,90 150x20; c 250,90 50x20" },
        { "a column stretches its children", () => With(Panel(new Column { Padding = new(10, 0), Spacing = 5 }), Block("a", 50, 20), Block("b", 50, 30)), "a 10,180 280x20; b 10,145 280x30" },
        { "unless it doesn't", () => With(Panel(new Column { Stretches = false, Align = Anchor.BottomRight }), Block("a", 50, 20), Block("b", 50, 0, 1)), "a 250,180 50x20; b 250,0 50x180" },
        { "a grid breaks where the next cell doesn't fit", () => With(Panel(new Grid { Cell = new(90, 50), Spacing = new(15, 10), Align = Anchor.Top }), new("a"), new("b"), new("c"), new("d")), "a 0,150 90x50; b 105,150 90x50; c 210,150 90x50; d 0,90 90x50" },
        { "cells that fill", () => With(Panel(new Grid { Cell = new(90, 50), Fills = true }), new("a"), new("b"), new("c"), new("d")), "a 0,100 100x100; b 100,100 100x100; c 200,100 100x100; d 0,0 100x100" },
        { "inactive ones take no room", () => With(Panel(new Row()), Block("a", 50, 20), new("hidden", active: false) { new LayoutSize(99, 99) }, Block("b", 60, 20)), "a 0,90 50x20; b 50,90 60x20" },
        { "a layout inside a layout", () => With(Panel(new Column()), With(new("a") { new Row { Padding = 5 } }, Block("a1", 10, 20)), Block("b", 0, 10)), "a 0,170 300x30; b 0,160 300x10" },
        { "content grows around the pivot", () => With(Panel(), With(new("a") { UiRect.At(Anchor.TopLeft, new(100, 0)), new Column(), new FitContent { Width = true } }, Block("a1", 70, 20), Block("a2", 80, 20))), "a 0,160 80x40" },
        { "proportions inside and around", () => With(Panel(), new("a") { new KeepAspect { Ratio = 3 } }, new("b") { new KeepAspect { Ratio = 3, Mode = AspectMode.Cover } }, new("c") { new KeepAspect { Ratio = 2, Mode = AspectMode.WidthFromHeight } }), "a 0,50 300x100; b -150,0 600x200; c -50,0 400x200" },
        { "a picture asks for its own size", () => With(Panel(new Row()), new("a") { new Image { Texture = new(64, 32) } }, new("b") { UiRect.At(Anchor.Center, new(20, 20)), new Image { Texture = new(64, 32) } }), "a 0,84 64x32; b 64,90 20x20" },
    };

    [Theory, MemberData(nameof(Cases))]
    public void Rectangles_come_out_right(string rule, Func<SceneObject> build, string expected)
    {
        Assert.NotEmpty(rule);
        Loop.Begin();
        SceneObject panel = build(), canvas = Scenes.Active.Add(new("canvas") { new Canvas(), panel });
        Assert.Equal(expected, string.Join("; ", panel.Children.Where(c => c.Active).Select(c => Places(canvas, c))));
    }

    /// <summary>A list of wrapped texts on a page with margins, as tall as its rows.</summary>
    static (SceneObject Canvas, SceneObject List) Page()
    {
        SceneObject list = new("list") { new UiRect { AnchorLow = Anchor.TopLeft, AnchorHigh = Anchor.TopRight, Pivot = Anchor.Top, Extra = default }, new Column { Padding = 10, Spacing = 5 }, new FitContent() };
        return (new("canvas") { new Canvas(), new SceneObject("page") { UiRect.Fill(40), list } }, list);
    }

    [Theory, InlineData(1280, 720, 1200), InlineData(1024, 768, 1200), InlineData(3440, 1440, 1640)]
    public void A_list_remade_in_the_middle_of_a_frame_is_right(int width, int height, float room)
    {
        Loop.Begin(new BareHost { Size = new(width, height) });
        (SceneObject canvas, SceneObject list) = Page();
        Scenes.Active.Add(canvas);
        UiRect rect = list.Get<UiRect>()!;
        for (int i = 0; i < 4; i++)
            list.Add(Block($"{i}", 50, 20));
        Assert.Equal(new(room, 4 * 20 + 3 * 5 + 2 * 10), rect.Size);

        foreach (SceneObject row in list.Children)
            row.Destroy();
        var label = new Label { Wraps = true, Text = string.Join(' ', Enumerable.Repeat("word", 100)) };
        list.Add(new SceneObject("text") { label });
        list.Add(Block("new", 50, 30));
        float text = label.HeightFor(room - 20);
        Assert.InRange(text, 2 * label.FontSize, 20 * label.FontSize);
        Assert.Equal(new(room, text + 5 + 30 + 2 * 10), rect.Size);

        float factor = canvas.Get<Canvas>()!.Factor;
        Vector2[] corners = new Vector2[4];
        list.Children[1].Get<UiRect>()!.Corners(corners);
        Vector2 topRight = new Vector2(width, height) - factor * new Vector2(50, 40 + 10 + text + 5);
        Assert.Equal(0, Vector2.Distance(topRight, corners[2]), 0.01f);
        Assert.Equal(0, Vector2.Distance(topRight - factor * new Vector2(room - 20, 30), corners[0]), 0.01f);
    }

    [Fact]
    public void The_page_follows_the_window()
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

    /// <summary>Settling only what changed must give what laying out everything gives.</summary>
    [Theory, InlineData(1), InlineData(2), InlineData(3), InlineData(4), InlineData(5), InlineData(6)]
    public void Settling_what_changed_is_enough(int seed)
    {
        Loop.Begin();
        GameRandom.Seed(seed);
        Random random = GameRandom.Shared;
        (SceneObject canvas, SceneObject list) = Page();
        Scenes.Active.Add(canvas);
        SceneObject Row() => new("row")
        {
            new Row { Spacing = 4 }, Block("icon", 20, 20),
            new SceneObject("text") { new LayoutSize { Flexible = 1 }, new Label { Wraps = true, Text = "some words " + new string('x', random.Next(1, 9)) } },
        };
        var all = new List<UiRect>();
        for (int i = 0; i < 400; i++)
        {
            SceneObject? row = list.Children.Count > 0 ? list.Children[random.Next(list.Children.Count)] : null;
            switch (random.Next(11))
            {
                case 0 or 1 or 2: list.Add(Row()); break;
                case 3: row?.Destroy(); break;
                case 4: row?.Active = !row.Active; break;
                case 5: row?.FindChild("text")?.Get<Label>()?.Text = string.Join(' ', Enumerable.Repeat("word", random.Next(200))); break;
                case 6: list.Parent!.Get<UiRect>()!.OffsetLow = new(random.Next(900), 0); break;
                case 7: row?.SiblingIndex = random.Next(list.Children.Count); break;
                case 8: list.Get<Column>()!.Spacing = random.Next(9); break;
                case 9: row?.Add(Block("late", random.Next(40), random.Next(40))); break;
                case 10: row?.SetParent(canvas); row?.SetParent(list, keepWorldTransform: false); break;
            }
            canvas.GetAllInChildren(all);
            _ = all[random.Next(all.Count)].Size;
        }
        (Vector2, Vector2)[] Places() => [.. all.Select(r => (r.Size, r.Object.Position))];
        (Vector2, Vector2)[] lazy = Places();
        foreach (UiRect r in all)
            r.MarkStale();
        Assert.Equal(Places(), lazy);
        Assert.True(all.Count > 20);
    }

    /// <summary>Three cells side by side, however wide the grid is.</summary>
    class Fitter : Component
    {
        public int Turns;

        protected override void OnRectChanged()
        {
            Turns++;
            Get<Grid>()!.Cell = new(Get<UiRect>()!.Size.X / 3);
        }
    }

    [Fact]
    public void Who_is_resized_is_told_in_the_frame_and_never_out_of_a_read()
    {
        Loop.Begin();
        var fitter = new Fitter();
        SceneObject panel = With(Panel(new Grid(), fitter), new SceneObject("a"));
        Scenes.Active.Add(new("canvas") { new Canvas(), panel });
        Assert.Equal(new(100), panel.Children[0].Get<UiRect>()!.Size);
        panel.Get<UiRect>()!.Extra = new(600, 200);
        _ = panel.Get<UiRect>()!.Size;
        Assert.Equal(0, fitter.Turns);
        Loop.Frame(2);
        Assert.Equal(1, fitter.Turns);
        Assert.Equal(new(200), panel.Children[0].Get<UiRect>()!.Size);
    }
}

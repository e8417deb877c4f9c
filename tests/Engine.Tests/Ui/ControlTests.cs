using System.Numerics;

namespace Engine.Tests.Ui;

public class ControlTests : IDisposable
{
    public void Dispose() => EngineLog.Sink = EngineLog.WriteToConsole;

    static readonly List<string> Events = [];

    static T ShowControl<T>(T control, params SceneObject[] children) where T : Component
    {
        Loop.Begin();
        Events.Clear();
        EngineLog.Sink = (_, text) => Assert.Fail(text);
        SceneObject holder = new("thing") { UiRect.At(Anchor.BottomLeft, new(200, 100)), new Image(), control };
        foreach (SceneObject child in children)
            holder.Add(child);
        Scenes.Active.Add(new("page") { new Canvas(), holder });
        return control;
    }

    static void Touch(params (TouchPhase Phase, Vector2 At)[] touches)
    {
        foreach ((TouchPhase phase, Vector2 at) in touches)
        {
            Input.Queue.Finger(1, phase, at);
            Loop.Frame(1);
        }
    }

    static void Tap(Vector2 at) => Touch((TouchPhase.Began, at), (TouchPhase.Ended, at));

    [Fact]
    public void Toggles_can_destroy_themselves()
    {
        SceneObject mark = new("mark");
        Toggle toggle = ShowControl(new Toggle { Mark = mark, Changed = _ => Assert.Fail("It is only being built."), IsOn = true }, mark);
        toggle.SetWithoutNotify(false);
        toggle.Changed = forward =>
        {
            Events.Add($"{forward}");
            if (!forward)
                toggle.Object.Destroy();
        };
        Assert.False(mark.Active);
        Tap(new(50, 50));
        Assert.True(toggle.IsOn && mark.Active);
        toggle.SetWithoutNotify(false);
        toggle.IsOn = true;
        Tap(new(50, 50));
        Tap(new(50, 50));
        Assert.Equal("True True False", string.Join(' ', Events));
        Assert.False(toggle.Exists());
    }

    [Fact]
    public void Sliders_follow_the_finger()
    {
        SceneObject knob = new("knob") { UiRect.At(Anchor.Center, new(20, 20)) }, filled = new("filled");
        Slider slider = ShowControl(new Slider { Value = 5, High = 10, WholeNumbers = true, Knob = knob, FilledTrack = filled }, filled, knob);
        slider.Changed = value => Events.Add($"{value}");
        Assert.Equal((100, 100), (knob.Position.X, filled.Get<UiRect>()!.Size.X));
        Touch((TouchPhase.Began, new(140, 50)), (TouchPhase.Moved, new(150, 50)), (TouchPhase.Moved, new(900, 50)), (TouchPhase.Ended, new(900, 50)));
        slider.SetWithoutNotify(3);
        Assert.Equal("7 8 10", string.Join(' ', Events));
        Assert.Equal(60, knob.Position.X);
    }

    [Fact]
    public void Lists_scroll_by_finger_wheel_and_bar_and_stay_put_when_they_grow()
    {
        SceneObject rows = new("rows") { new Column() }, handle = new("handle") { new Image() };
        for (int i = 0; i < 10; i++)
            rows.Add(new SceneObject($"{i}") { new LayoutSize(height: 50) });
        ScrollView view = ShowControl(new ScrollView(), rows, new SceneObject("bar") { new UiRect { AnchorLow = Anchor.BottomRight, AnchorHigh = Anchor.TopRight, ExtraSize = new(10, 0) }, new ScrollBar(), handle });
        view.Changed = at => Events.Add($"{at.Y:0.00}");
        float GetTop() => rows.Get<UiRect>()!.Rect.High.Y + rows.Position.Y;
        Assert.Equal((100, new(0, 1), 24), (GetTop(), view.Position, handle.Get<UiRect>()!.Size.Y));

        Touch((TouchPhase.Began, new(50, 20)), (TouchPhase.Moved, new(50, 60)), (TouchPhase.Ended, new(50, 60)));
        Assert.Equal(140, GetTop());
        rows.Add(new SceneObject("late") { new LayoutSize(height: 50) });
        Assert.Equal(140, GetTop());

        Input.Queue.Finger(0, TouchPhase.Moved, new(50, 50));
        Input.Queue.Wheel(new(0, -1));
        Loop.Frame(1);
        Assert.Equal(200, GetTop());
        Touch((TouchPhase.Began, handle.Position), (TouchPhase.Moved, new(200, -500)), (TouchPhase.Ended, new(200, -500)));
        Assert.Equal((550, 0), (GetTop(), view.Position.Y));
        foreach (SceneObject row in rows.Children)
            if (row.SiblingIndex > 0)
                row.Destroy();
        Assert.Equal((100, new(0, 1)), (GetTop(), view.Position));
        Assert.Equal("0.90 0.78 0.00", string.Join(' ', Events));
    }

    static void Press(params Key[] keys)
    {
        foreach (Key key in keys)
            Input.Queue.SetKey(key, true);
        foreach (Key key in keys)
            Input.Queue.SetKey(key, false);
        Loop.Frame(2);
    }

    static int[] GetCaretsAfter(TextField field, params Key[] keys) => [.. keys.Select(key =>
    {
        Press(key);
        return field.Caret;
    })];

    [Fact]
    public void Text_fields_take_typed_text_until_they_lose_focus()
    {
        TextField field = ShowControl(new TextField { Placeholder = { Text = "Name" }, Insets = 5 });
        field.Changed = text => Events.Add(text);
        field.EditingEnded = text => { Events.Add($"end {text}"); field.Object.Destroy(); };
        Tap(new(50, 50));
        Assert.True(field.IsFocused);
        Input.Queue.Type("Ann<b>");
        Press(Key.Backspace);
        Press(Key.Delete);
        Press(Key.Home);
        Press(Key.Left);
        Press(Key.LeftShift, Key.Right);
        Input.Queue.Type("e\u0301👍🏽");
        Press(Key.Left);
        Press(Key.Backspace);
        Assert.False(Input.Held(Key.Left));
        Tap(new(900, 500));
        Assert.Equal(["Ann<b>", "Ann<b", "e\u0301👍🏽nn<b", "👍🏽nn<b", "end 👍🏽nn<b"], Events);
        Assert.False(Input.IsTyping);
    }

    [Fact]
    public void Clicking_the_right_half_of_a_character_puts_the_caret_after_it()
    {
        TextField field = ShowControl(new TextField { Text = "<" });
        Tap(new(field.Label.Width - 1, 50));
        Assert.Equal(1, field.Caret);
    }

    [Fact]
    public void The_caret_moves_through_wrapped_lines()
    {
        TextField field = ShowControl(new TextField { Lines = 3 });
        field.StartEditing();
        Input.Queue.Type("one<two");
        Press(Key.Enter);
        Input.Queue.Type("three");
        Press(Key.Up);
        Press(Key.End);
        Input.Queue.Type("!");
        Press(Key.Down);
        Press(Key.Home);
        Input.Queue.Type("-");
        Loop.Frame(1);
        Assert.Equal("one<two!\n-three", field.Text);

        field.EndEditing();
        field.Text = "a text that is wider than its field";
        field.StartEditing();
        Press(Key.Home);
        Input.Queue.Type("|");
        Loop.Frame(1);
        Assert.Matches("^a text .* \\|.*field$", field.Text);
    }

    [Fact]
    public void Clicks_place_the_caret_before_a_long_text_scrolls()
    {
        TextField field = ShowControl(new TextField { Text = new('m', 99) });
        Tap(new(1, 50));
        Assert.Equal(0, field.Caret);
    }

    /// <summary>Where a line breaks within a word, the same caret index can be at the end of one line or at the start of the next.</summary>
    [Theory]
    [InlineData('m', 199, Key.Left, Key.Right)]
    [InlineData('ש', 1, Key.Right, Key.Left)]
    public void Line_breaks_within_words_have_a_caret_position_on_each_side(char letter, float endOfLine, Key back, Key forward)
    {
        TextField field = ShowControl(new TextField { Lines = 3, Text = new(letter, 40) });
        Tap(new(endOfLine, 99));
        int end = field.Caret;
        Assert.Equal([0, end, end, 0], GetCaretsAfter(field, Key.Home, Key.End, Key.End, Key.Home));
        Assert.Equal([end, end, 2 * end, end, end - 1], GetCaretsAfter(field, Key.Down, Key.Home, Key.End, Key.Home, back));
        Assert.Equal([end, 2 * end, end, end + 1], GetCaretsAfter(field, Key.End, Key.Down, Key.Up, forward));
        Tap(new(endOfLine, 99));
        Press(Key.LeftShift, Key.Home);
        Input.Queue.Type("-");
        Loop.Frame(1);
        Assert.Equal(("-" + new string(letter, 40 - end), 1), (field.Text, field.Caret));
    }

    [Fact]
    public void Clicks_find_their_character_in_bidirectional_text()
    {
        TextField field = ShowControl(new TextField { Text = "שלום ab עולם" });
        Tap(new(field.Label.Width - 1, 50));
        Assert.Equal(0, field.Caret);
        Tap(new(1, 50));
        Assert.Equal(12, field.Caret);
        Tap(new(new TextBlock { Text = " עולם" }.Width + new TextBlock { Text = "a" }.Width, 50));
        Assert.Equal(6, field.Caret);
    }

    [Fact]
    public void Failing_listeners_lose_no_typed_characters()
    {
        TextField field = ShowControl(new TextField { Changed = _ => throw new InvalidOperationException() });
        EngineLog.Sink = (_, text) => Events.Add(text.Split(": ")[0]);
        field.StartEditing();
        Input.Queue.Type("a");
        Input.Queue.Type("b");
        Loop.Frame(1);
        Assert.Equal("ab", field.Text);
        Assert.Equal(["page/thing:TextField", "page/thing:TextField"], Events);
    }

    [Fact]
    public void Number_fields_only_accept_numbers_but_can_show_any_text()
    {
        TextField field = ShowControl(new TextField { Kind = TextKind.Number, Text = "mixed" });
        Tap(new(50, 50));
        Press(Key.LeftControl, Key.A);
        Input.Queue.Type("-1a.5\n");
        Press(Key.Enter);
        Assert.Equal(("-1.5", false), (field.Text, field.IsFocused));
    }
}

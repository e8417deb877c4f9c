using System.Numerics;

namespace Engine.Tests.Ui;

/// <summary>Tests 100 × 100 pixel buttons along the bottom of the window. Some are on a card that can be dragged.</summary>
public class PointerTests : IDisposable
{
    public void Dispose() => EngineLog.Sink = EngineLog.WriteToConsole;

    static readonly List<string> Events = [];

    class PointerRecorder : Component, IPointerDown, IPointerUp, IClick
    {
        public Action? Clicked;
        protected void Record(string eventName) => Events.Add($"{Object.Name}.{eventName}");
        public void OnPointerDown(UiPointer pointer) => Record("down");
        public void OnPointerUp(UiPointer pointer) => Record("up");

        public void OnClick(UiPointer pointer)
        {
            Record("click");
            Clicked?.Invoke();
        }
    }

    class HoverRecorder : PointerRecorder, IPointerEnter, IPointerExit
    {
        public void OnPointerEnter(UiPointer pointer) => Record("enter");
        public void OnPointerExit(UiPointer pointer) => Record("exit");
    }

    class DragRecorder : PointerRecorder, IDragBegin, IDrag, IDragEnd, IWheel
    {
        public void OnDragBegin(UiPointer pointer) => Record("begin");
        public void OnDrag(UiPointer pointer) => Record($"drag {pointer.Delta.X}");
        public void OnDragEnd(UiPointer pointer) => Record("end");
        public void OnWheel(UiPointer pointer) => Record($"wheel {pointer.Wheel.Y}");
    }

    static SceneObject CreateButton(string name, float left, params Component[] components)
    {
        SceneObject button = new(name) { UiRect.At(Anchor.BottomLeft, new(100, 100), new(left, 0)), new Image() };
        foreach (Component component in components)
            button.Add(component);
        return button;
    }

    /// <summary>Sends one touch event per frame. Each is an x position in pixels, followed by d (down), m (move), u (up) or x (cancel).</summary>
    static void SendTouches(string touches)
    {
        foreach (string touch in touches.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var at = new Vector2(int.Parse(touch[..^1]), 50);
            Input.Queue.Finger(0, touch[^1] switch { 'd' => TouchPhase.Began, 'u' => TouchPhase.Ended, 'x' => TouchPhase.Cancelled, _ => TouchPhase.Moved }, at);
            Loop.Frame(1);
        }
    }

    static SceneObject ShowPage(params SceneObject[] elements)
    {
        Loop.Begin();
        Events.Clear();
        EngineLog.Sink = (_, text) => Assert.Fail(text);
        SceneObject page = new("page") { new Canvas() };
        foreach (SceneObject element in elements)
            page.Add(element);
        return Scenes.Active.Add(page);
    }

    static SceneObject CreateCard(params SceneObject[] elements)
    {
        SceneObject card = new("card") { new DragRecorder() };
        foreach (SceneObject element in elements)
            card.Add(element);
        return card;
    }

    public static readonly TheoryData<string, Func<SceneObject[]>, string, string> Cases = new()
    {
        { "a click", () => [CreateButton("a", 0, new PointerRecorder())], "50d 50u", "a.down a.up a.click" },
        { "released elsewhere", () => [CreateButton("a", 0, new PointerRecorder()), CreateButton("b", 100, new PointerRecorder())], "50d 150u", "a.down a.up" },
        { "cancelled", () => [CreateButton("a", 0, new PointerRecorder())], "50d 50x", "a.down a.up" },
        { "only the frontmost element gets the events", () => [CreateButton("a", 0, new PointerRecorder()), CreateButton("b", 0, new PointerRecorder())], "50d 50u", "b.down b.up b.click" },
        { "elements without listeners still cover others", () => [CreateButton("a", 0, new PointerRecorder()), CreateButton("b", 0)], "50d 50u", "" },
        { "images that don't catch the pointer let it through", () => [CreateButton("a", 0, new PointerRecorder()), new("b") { new Image { CatchesPointer = false } }], "50d 50u", "a.down a.up a.click" },
        { "groups that don't block the pointer let it through", () => [CreateButton("a", 0, new PointerRecorder()), CreateButton("b", 0, new PointerRecorder(), new UiGroup { BlocksPointer = false })], "50d 50u", "a.down a.up a.click" },
        { "disabled elements get no events but still cover others", () => [CreateButton("a", 0, new PointerRecorder()), CreateButton("b", 0, new PointerRecorder(), new UiGroup { Interactable = false })], "50d 50u", "" },
        { "a button's children are part of it", () => [AddChild(CreateButton("a", 0, new PointerRecorder()), CreateButton("icon", 20))], "50d 110u", "a.down a.up a.click" },
        { "clipped parts can't be pressed", () => [AddChild(new("view") { UiRect.At(Anchor.BottomLeft, new(40, 100)), new ClipRect() }, CreateButton("a", 0, new PointerRecorder()))], "50d 50u 30d 30u", "a.down a.up a.click" },
        { "a movement of less than 1 % of the window's shorter side is still a click", () => [CreateCard(CreateButton("a", 0, new PointerRecorder()))], "50d 57m 57u", "a.down a.up a.click" },
        { "a longer movement is a drag, not a click", () => [CreateCard(CreateButton("a", 0, new PointerRecorder()))], "50d 57m 58m 60m 300u", "a.down card.begin card.drag 1 card.drag 2 card.drag 240 a.up card.end" },
        { "without a drag listener, any movement is still a click", () => [CreateButton("a", 0, new PointerRecorder())], "50d 90m 10u", "a.down a.up a.click" },
        { "hovering", () => [CreateButton("a", 0, new HoverRecorder()), CreateButton("b", 100, new HoverRecorder())], "50m 150m 150d 150u 300m", "a.enter a.exit b.enter b.down b.up b.click b.exit" },
    };

    static SceneObject AddChild(SceneObject parent, SceneObject child)
    {
        parent.Add(child);
        return parent;
    }

    [Theory, MemberData(nameof(Cases))]
    public void Pointer_events_reach_the_right_element(string description, Func<SceneObject[]> elements, string touches, string expected)
    {
        Assert.NotEmpty(description);
        ShowPage(elements());
        SendTouches(touches);
        Assert.Equal(expected, string.Join(' ', Events));
    }

    [Fact]
    public void Buttons_can_destroy_themselves_when_clicked()
    {
        PointerRecorder second = new(), first = new();
        first.Clicked = () => first.Object.Destroy();
        SceneObject page = ShowPage(CreateButton("b", 0, new PointerRecorder()), CreateButton("a", 0, first, second));
        SendTouches("50d 50u 50d 50u");
        Assert.Equal("a.down a.down a.up a.up a.click b.down b.up b.click", string.Join(' ', Events));
        Assert.Single(page.Children);
    }

    [Fact]
    public void Buttons_disabled_when_pressed_are_not_clicked()
    {
        UiGroup group = new() { Interactable = false };
        ShowPage(CreateButton("a", 0, new PointerRecorder(), group));
        SendTouches("50d");
        group.Interactable = true;
        SendTouches("50u");
        Assert.Empty(Events);
    }

    [Fact]
    public void Drags_continue_when_the_pressed_element_is_destroyed()
    {
        SceneObject page = ShowPage(CreateCard(CreateButton("a", 0, new PointerRecorder())));
        SendTouches("50d 70m");
        page.FindChild("card/a")!.Destroy();
        SendTouches("80m 80u");
        Assert.Equal("a.down card.begin card.drag 20 card.drag 10 card.end", string.Join(' ', Events));
    }

    [Fact]
    public void Disabling_UI_input_releases_pressed_elements()
    {
        ShowPage(CreateButton("a", 0, new PointerRecorder()));
        SendTouches("50d");
        UiInput.Enabled = false;
        SendTouches("50m 50u 50d");
        UiInput.Enabled = true;
        SendTouches("50u 50d 50u");
        Assert.Equal("a.down a.up a.down a.up a.click", string.Join(' ', Events));
    }

    [Fact]
    public void The_mouse_wheel_goes_either_to_the_UI_or_to_the_game()
    {
        ShowPage(CreateCard(CreateButton("a", 0)));
        SendTouches("50m");
        Input.Queue.Wheel(new(0, 2));
        Loop.Frame(1);
        Assert.Equal((0, true), (Input.Pointer.Wheel, Input.Pointer.IsOverUi));
        SendTouches("500m");
        Input.Queue.Wheel(new(0, 2));
        Loop.Frame(1);
        Assert.Equal((2, false), (Input.Pointer.Wheel, Input.Pointer.IsOverUi));
        Assert.Equal("card.wheel 2", string.Join(' ', Events));
    }

    [Fact]
    public void Canvases_in_the_world_are_hit_through_their_camera()
    {
        SceneObject page = ShowPage();
        Scenes.Active.Add(new("eye", position: new(100, 0)) { new Camera { Size = 3.6f } });   // 100 pixels per metre
        Scenes.Active.Add(new("sign", position: new(100, 0), angle: 90, scale: new(0.01f)) { new Canvas { Kind = CanvasKind.World }, UiRect.At(Anchor.Center, new(300, 100)), new Image() });
        var hits = new List<UiHit>();
        UiInput.FindHits(new(640, 360 + 140), hits);
        Assert.Equal("sign", Assert.Single(hits).Object.Name);
        UiInput.FindHits(new(640 + 140, 360), hits);
        Assert.Empty(hits);
        Assert.True(page.Exists());
    }
}

using System.Numerics;

namespace Engine.Tests.Ui;

/// <summary>Buttons of 100 by 100 pixels in a row at the bottom of the window, some in a card that takes drags.</summary>
public class PointerTests : IDisposable
{
    public void Dispose() => EngineLog.Sink = EngineLog.ToConsole;

    static readonly List<string> Heard = [];

    class Noter : Component, IPointerDown, IPointerUp, IClick
    {
        public Action? Clicked;
        protected void Note(string what) => Heard.Add($"{Object.Name}.{what}");
        public void OnPointerDown(UiPointer pointer) => Note("down");
        public void OnPointerUp(UiPointer pointer) => Note("up");

        public void OnClick(UiPointer pointer)
        {
            Note("click");
            Clicked?.Invoke();
        }
    }

    class HoverNoter : Noter, IPointerEnter, IPointerExit
    {
        public void OnPointerEnter(UiPointer pointer) => Note("enter");
        public void OnPointerExit(UiPointer pointer) => Note("exit");
    }

    class DragNoter : Noter, IDragBegin, IDrag, IDragEnd, IWheel
    {
        public void OnDragBegin(UiPointer pointer) => Note("begin");
        public void OnDrag(UiPointer pointer) => Note($"drag {pointer.Delta.X}");
        public void OnDragEnd(UiPointer pointer) => Note("end");
        public void OnWheel(UiPointer pointer) => Note($"wheel {pointer.Wheel.Y}");
    }

    static SceneObject Button(string name, float left, params Component[] parts)
    {
        SceneObject button = new(name) { UiRect.At(Anchor.BottomLeft, new(100, 100), new(left, 0)), new Image() };
        foreach (Component part in parts)
            button.Add(part);
        return button;
    }

    /// <summary>Each deed takes a frame: how far from the left, then d for down, u for up, m for moved or x for lost.</summary>
    static void Play(string deeds)
    {
        foreach (string deed in deeds.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var at = new Vector2(int.Parse(deed[..^1]), 50);
            Input.Queue.Finger(0, deed[^1] switch { 'd' => TouchPhase.Began, 'u' => TouchPhase.Ended, 'x' => TouchPhase.Cancelled, _ => TouchPhase.Moved }, at);
            Loop.Frame(1);
        }
    }

    static SceneObject Page(params SceneObject[] things)
    {
        Loop.Begin();
        Heard.Clear();
        EngineLog.Sink = (_, text) => Assert.Fail(text);
        SceneObject page = new("page") { new Canvas() };
        foreach (SceneObject thing in things)
            page.Add(thing);
        return Scenes.Active.Add(page);
    }

    static SceneObject Card(params SceneObject[] things)
    {
        SceneObject card = new("card") { new DragNoter() };
        foreach (SceneObject thing in things)
            card.Add(thing);
        return card;
    }

    public static readonly TheoryData<string, Func<SceneObject[]>, string, string> Cases = new()
    {
        { "a click", () => [Button("a", 0, new Noter())], "50d 50u", "a.down a.up a.click" },
        { "released elsewhere", () => [Button("a", 0, new Noter()), Button("b", 100, new Noter())], "50d 150u", "a.down a.up" },
        { "lost", () => [Button("a", 0, new Noter())], "50d 50x", "a.down a.up" },
        { "the frontmost is asked first", () => [Button("a", 0, new Noter()), Button("b", 0, new Noter())], "50d 50u", "b.down b.up b.click" },
        { "what hears nothing still covers", () => [Button("a", 0, new Noter()), Button("b", 0)], "50d 50u", "" },
        { "what doesn't catch doesn't cover", () => [Button("a", 0, new Noter()), new("b") { new Image { CatchesPointer = false } }], "50d 50u", "a.down a.up a.click" },
        { "nor what a group lets through", () => [Button("a", 0, new Noter()), Button("b", 0, new Noter(), new UiGroup { BlocksPointer = false })], "50d 50u", "a.down a.up a.click" },
        { "what is disabled covers, but hears nothing", () => [Button("a", 0, new Noter()), Button("b", 0, new Noter(), new UiGroup { Interactable = false })], "50d 50u", "" },
        { "what stands on it is part of a button", () => [With(Button("a", 0, new Noter()), Button("icon", 20))], "50d 110u", "a.down a.up a.click" },
        { "what is cut away isn't there", () => [With(new("view") { UiRect.At(Anchor.BottomLeft, new(40, 100)), new ClipRect() }, Button("a", 0, new Noter()))], "50d 50u 30d 30u", "a.down a.up a.click" },
        { "within 1 % of the smaller side it stays a click", () => [Card(Button("a", 0, new Noter()))], "50d 57m 57u", "a.down a.up a.click" },
        { "beyond, it is a drag and clicks nothing", () => [Card(Button("a", 0, new Noter()))], "50d 57m 58m 60m 300u", "a.down card.begin card.drag 1 card.drag 2 card.drag 240 a.up card.end" },
        { "where nobody takes drags, there is none", () => [Button("a", 0, new Noter())], "50d 90m 10u", "a.down a.up a.click" },
        { "over and away", () => [Button("a", 0, new HoverNoter()), Button("b", 100, new HoverNoter())], "50m 150m 150d 150u 300m", "a.enter a.exit b.enter b.down b.up b.click b.exit" },
    };

    static SceneObject With(SceneObject parent, SceneObject child)
    {
        parent.Add(child);
        return parent;
    }

    [Theory, MemberData(nameof(Cases))]
    public void Pointers_reach_whom_they_mean(string rule, Func<SceneObject[]> things, string deeds, string expected)
    {
        Assert.NotEmpty(rule);
        Page(things());
        Play(deeds);
        Assert.Equal(expected, string.Join(' ', Heard));
    }

    [Fact]
    public void Who_destroys_himself_in_his_click_harms_nobody()
    {
        Noter second = new(), first = new();
        first.Clicked = () => first.Object.Destroy();
        SceneObject page = Page(Button("b", 0, new Noter()), Button("a", 0, first, second));
        Play("50d 50u 50d 50u");
        Assert.Equal("a.down a.down a.up a.up a.click b.down b.up b.click", string.Join(' ', Heard));
        Assert.Single(page.Children);
    }

    [Fact]
    public void Who_was_disabled_when_the_press_began_isn_t_clicked()
    {
        UiGroup group = new() { Interactable = false };
        Page(Button("a", 0, new Noter(), group));
        Play("50d");
        group.Interactable = true;
        Play("50u");
        Assert.Empty(Heard);
    }

    [Fact]
    public void A_list_goes_on_moving_when_the_pressed_row_is_made_anew()
    {
        SceneObject page = Page(Card(Button("a", 0, new Noter())));
        Play("50d 70m");
        page.FindChild("card/a")!.Destroy();
        Play("80m 80u");
        Assert.Equal("a.down card.begin card.drag 20 card.drag 10 card.end", string.Join(' ', Heard));
    }

    [Fact]
    public void Switched_off_nobody_hears_and_what_was_pressed_is_let_go()
    {
        Page(Button("a", 0, new Noter()));
        Play("50d");
        UiInput.Enabled = false;
        Play("50m 50u 50d");
        UiInput.Enabled = true;
        Play("50u 50d 50u");
        Assert.Equal("a.down a.up a.down a.up a.click", string.Join(' ', Heard));
    }

    [Fact]
    public void The_wheel_goes_to_the_interface_or_to_the_game()
    {
        Page(Card(Button("a", 0)));
        Play("50m");
        Input.Queue.Wheel(new(0, 2));
        Loop.Frame(1);
        Assert.Equal((0, true), (Input.Pointer.Wheel, Input.Pointer.IsOverUi));
        Play("500m");
        Input.Queue.Wheel(new(0, 2));
        Loop.Frame(1);
        Assert.Equal((2, false), (Input.Pointer.Wheel, Input.Pointer.IsOverUi));
        Assert.Equal("card.wheel 2", string.Join(' ', Heard));
    }

    [Fact]
    public void A_canvas_in_the_world_is_met_through_its_camera()
    {
        SceneObject page = Page();
        Scenes.Active.Add(new("eye", at: new(100, 0)) { new Camera { Size = 3.6f } });   // 100 pixels a metre
        Scenes.Active.Add(new("sign", at: new(100, 0), turn: 90, scale: new(0.01f)) { new Canvas { Kind = CanvasKind.World }, UiRect.At(Anchor.Center, new(300, 100)), new Image() });
        var hits = new List<UiHit>();
        UiInput.HitsAt(new(640, 360 + 140), hits);
        Assert.Equal("sign", Assert.Single(hits).Object.Name);
        UiInput.HitsAt(new(640 + 140, 360), hits);
        Assert.Empty(hits);
        Assert.True(page.Exists());
    }
}

namespace Engine.Tests;

public sealed class LifecycleTests : IDisposable
{
    static readonly List<string> Calls = [];

    public void Dispose() => EngineLog.Sink = EngineLog.WriteToConsole;

    /// <summary>Records each hook as "object.hook", then runs the action assigned to it, if any.</summary>
    class Noter : Component
    {
        public Dictionary<string, Action<Noter>> Actions = [];

        protected void Record(string hook)
        {
            Calls.Add($"{Object.Name}.{hook}");
            if (Actions.TryGetValue(hook, out Action<Noter>? action))
                action(this);
        }

        protected override void OnCreated() => Record("created");
        protected override void OnEnabled() => Record("on");
        protected override void OnStarted() => Record("started");
        protected override void OnFrame() => Record("frame");
        protected override void OnLateFrame() => Record("late");
        protected override void OnDisabled() => Record("off");
        protected override void OnDestroyed() => Record("destroyed");
    }

    [Order(-1)]
    class EarlyNoter : Noter
    {
        protected override void OnFixedStep() => Record("step");
        protected override void OnParentChanged() => Record("parent");
        protected override void OnFocus(bool hasFocus) => Record(hasFocus ? "focus" : "blur");
        protected override void OnPause(bool isMinimised) => Record(isMinimised ? "pause" : "back");
        protected override void OnQuit() => Record("quit");
    }

    static SceneObject CreateObject(string name, params (string Hook, Action<Noter> Act)[] actions) => new(name) { new Noter { Actions = actions.ToDictionary(a => a.Hook, a => a.Act) } };

    static SceneObject AddChildren(SceneObject parent, params SceneObject[] children)
    {
        foreach (SceneObject child in children)
            parent.Add(child);
        return parent;
    }

    static SceneObject AddToScene(SceneObject root) => Scenes.Active.Add(root);

    /// <summary>Each case has an action and the hooks it should trigger, in order. '|' separates frames.</summary>
    public static readonly TheoryData<string, Action, string> Cases = new()
    {
        { "children come before their parents",
            () => AddToScene(AddChildren(CreateObject("a"), AddChildren(CreateObject("b"), CreateObject("c")), CreateObject("d"))),
            "c.created b.created d.created a.created c.on b.on d.on a.on | c.started b.started d.started a.started c.frame b.frame d.frame a.frame c.late b.late d.late a.late | c.frame b.frame d.frame a.frame c.late b.late d.late a.late" },
        { "objects added together are all created before any is enabled",
            () => Scenes.Active.AddAll([CreateObject("a", ("created", _ => Assert.Equal(2, Scenes.Active.Roots.Count))), CreateObject("b")]),
            "a.created b.created a.on b.on | a.started b.started a.frame b.frame a.late b.late | a.frame b.frame a.late b.late" },
        { "inactive objects are only created until they are activated",
            () => { SceneObject a = CreateObject("a"); a.Active = false; AddToScene(a); Loop.Frame(1); a.Active = true; },
            "a.created a.on | a.started a.frame a.late | a.frame a.late" },
        { "a child added while its parent is being created is enabled with the others",
            () => AddToScene(AddChildren(CreateObject("a"), CreateObject("b", ("created", b => b.Object.Parent!.Add(CreateObject("new")))))),
            "b.created new.created a.created b.on new.on a.on | b.started new.started a.started b.frame new.frame a.frame b.late new.late a.late | b.frame new.frame a.frame b.late new.late a.late" },
        { "an object added in a frame hook starts in the same frame",
            () => AddToScene(CreateObject("a", ("started", _ => { }), ("frame", a => { a.Actions.Remove("frame"); AddToScene(CreateObject("new")); }))),
            "a.created a.on | a.started a.frame new.created new.on new.started a.late new.late | a.frame new.frame a.late new.late" },
        { "an object destroyed in its own frame hook is disabled and destroyed late in that frame",
            () => AddToScene(AddChildren(CreateObject("a", ("frame", a => a.Object.Destroy())), CreateObject("b"))),
            "b.created a.created b.on a.on | b.started a.started b.frame a.frame b.off a.off b.destroyed a.destroyed |" },
        { "components that were never created are not destroyed either",
            () => AddToScene(AddChildren(CreateObject("a"), CreateObject("b", ("created", b => b.Object.Parent!.Destroy())))),
            "b.created | b.destroyed |" },
        { "an object destroyed by its sibling gets no more turns",
            () => { SceneObject b = CreateObject("b"); AddToScene(AddChildren(CreateObject("top"), CreateObject("a", ("frame", _ => b.Destroy())), b)); },
            "a.created b.created top.created a.on b.on top.on | a.started b.started top.started a.frame top.frame a.late top.late b.off b.destroyed | a.frame top.frame a.late top.late" },
        { "an exception doesn't affect other components",
            () => AddToScene(AddChildren(CreateObject("a"), CreateObject("b", ("frame", _ => throw new InvalidOperationException("on purpose"))))),
            "b.created a.created b.on a.on | b.started a.started b.frame a.frame b.late a.late | b.frame a.frame b.late a.late" },
        { "a child may leave its parent while both are being created",
            () => AddToScene(AddChildren(CreateObject("a"), CreateObject("b", ("created", b => b.Object.SetParent(null))), CreateObject("c"))),
            "b.created c.created a.created b.on c.on a.on | b.started c.started a.started b.frame c.frame a.frame b.late c.late a.late | b.frame c.frame a.frame b.late c.late a.late" },
        { "reactivated components don't start again, and those that were never enabled aren't disabled",
            () => { SceneObject b = CreateObject("b"); b.Active = false; AddToScene(AddChildren(CreateObject("a", ("frame", a => a.Object.Active = false), ("off", a => { a.Object.Active = true; b.Destroy(); })), b)); },
            "b.created a.created a.on | a.started a.frame a.off a.on a.late b.destroyed | a.frame a.off a.on a.late" },
        { "a lower order number counts before age, and disabled components get no turns",
            () => { AddToScene(CreateObject("a")); AddToScene(new("b") { new EarlyNoter { Actions = { ["frame"] = b => b.Enabled = false } } }); },
            "a.created a.on b.created b.on | a.started b.started b.frame b.off a.frame a.late | a.frame a.late" },
        { "persistent objects outlive their scene, and are persistent again when they are detached",
            () =>
            {
                SceneObject kept = CreateObject("kept"), level = CreateObject("level");
                Scene scene = Scenes.Add("Level", [level]);
                kept.MakePersistent();
                level.Add(kept);
                kept.SetParent(null);
                Assert.Equal(Scenes.Persistent, kept.Scene);
                Scenes.Unload(scene.Name).Forget();
            },
            "level.created level.on kept.created kept.on | kept.started kept.frame kept.late level.off level.destroyed | kept.frame kept.late" },
        { "objects destroyed in a destruction hook are gone in the same frame",
            () => { SceneObject b = CreateObject("b"); AddToScene(b); AddToScene(CreateObject("a", ("frame", a => a.Object.Destroy()), ("destroyed", _ => b.Destroy()))); },
            "b.created b.on a.created a.on | b.started a.started b.frame a.frame b.late a.off a.destroyed b.off b.destroyed |" },
    };

    [Theory, MemberData(nameof(Cases))]
    public void Hooks_run_in_order(string description, Action action, string expected)
    {
        Assert.NotEmpty(description);
        Loop.Begin();
        Calls.Clear();
        EngineLog.Sink = (_, text) => Assert.StartsWith("a/b:Noter: System.InvalidOperationException: on purpose", text);
        action();
        for (int i = 0; i < 2; i++)
        {
            Calls.Add("|");
            Loop.Frame(1);
        }
        Assert.Equal(expected, string.Join(' ', Calls));
    }

    public static readonly TheoryData<string> HookNames = ["created", "on", "started", "step", "frame", "late", "parent", "blur", "pause", "quit", "off", "destroyed"];

    /// <summary>Every component that was created must be destroyed exactly once, and every one that was enabled must be disabled.</summary>
    [Theory, MemberData(nameof(HookNames))]
    public void Components_destroyed_in_their_own_hook_get_each_final_hook_once(string hook)
    {
        Loop.Begin();
        Calls.Clear();
        EngineLog.Sink = (_, text) => Assert.Fail(text);
        SceneObject parent = new("parent"), child = new("child") { new EarlyNoter() };
        parent.Add(new SceneObject("self") { new EarlyNoter { Actions = { [hook] = self => { self.Object.Destroy(); self.Destroy(); } } }, child });
        AddToScene(parent);
        Loop.Frame(2);
        if (parent.Children.Count > 0)
            parent.Children[0].SetParent(null);
        Input.Queue.SetFocus(false);
        Input.Queue.SetMinimised(true);
        Loop.Frame(2);
        Loop.End();
        string[] names = ["child", "self"];
        Assert.All(names, name => Assert.Equal(Calls.Count(c => c == name + ".created"), Calls.Count(c => c == name + ".destroyed")));
        Assert.All(names, name => Assert.Equal(Calls.Count(c => c == name + ".on"), Calls.Count(c => c == name + ".off")));
        Assert.Contains("self." + hook, Calls);
    }

    [Fact]
    public void Children_can_be_moved_or_destroyed_while_iterating()
    {
        Loop.Begin();
        SceneObject list = AddToScene(AddChildren(new("list"), new("1"), new("2"), new("3")));
        string order = "";
        foreach (SceneObject row in list.Children)
        {
            order += row.Name;
            row.SiblingIndex = 9;
        }
        Assert.Equal("123", order);
        foreach (SceneObject row in list.Children)
            row.Destroy();
        Assert.Empty(list.Children);
    }

    [Fact]
    public void Searches_return_components_in_a_fixed_order()
    {
        Loop.Begin();
        SceneObject late = new("late") { new Target() }, kept = Scenes.Persistent.Add(new("kept") { new Target() });
        AddToScene(new("a") { new SceneObject("a1") { new Target() }, new Target(), new SceneObject("off") { new Target() }, late });
        AddToScene(new("b") { new Target() });
        Scenes.Active.Roots[0].FindChild("off")!.Active = false;
        late.SiblingIndex = 0;
        var found = new List<ITarget>();
        Scenes.All(found);
        Assert.Equal("a a/late a/a1 b kept", string.Join(' ', found.Select(t => ((Target)t).Object.Path)));
        Scenes.All(found, includeInactive: true);
        Assert.Equal(6, found.Count);
        Assert.Same(kept, ((Target)found[^1]).Object);
    }

    interface ITarget;
    class Target : Component, ITarget;

    [Fact]
    public void Destroy_takes_effect_immediately()
    {
        Loop.Begin();
        SceneObject crate = AddToScene(new("crate") { new SceneObject("lid") { new Target() } });
        ITarget target = Scenes.First<ITarget>()!;
        Assert.True(target.Exists());
        crate.Destroy();
        Assert.False(target.Exists());
        Assert.Null(Scenes.First<ITarget>());
        Assert.Empty(Scenes.Active.Roots);
        Assert.Equal("crate/lid:Target", ((Target)target).Path);   // fields can still be read
        Assert.Same(target, crate.GetInChildren<ITarget>());       // the tree stays intact, because OnDisabled may need it
        Assert.Throws<InvalidOperationException>(() => crate.Add(new Target()));
    }
}

namespace Engine.Tests;

/// <summary>One table of hook orders. A case says what is done; its line says who was called, in order, frames divided by '|'.</summary>
public sealed class HookTests : IDisposable
{
    static readonly List<string> Calls = [];

    public void Dispose() => EngineLog.Sink = EngineLog.ToConsole;

    /// <summary>Notes each hook as "object.hook" and does what the case asks for there.</summary>
    class Noter : Component
    {
        public Dictionary<string, Action<Noter>> Do = [];

        protected void Note(string hook)
        {
            Calls.Add($"{Object.Name}.{hook}");
            if (Do.TryGetValue(hook, out Action<Noter>? act))
                act(this);
        }

        protected override void OnCreated() => Note("created");
        protected override void OnEnabled() => Note("on");
        protected override void OnStarted() => Note("started");
        protected override void OnFrame() => Note("frame");
        protected override void OnLateFrame() => Note("late");
        protected override void OnDisabled() => Note("off");
        protected override void OnDestroyed() => Note("destroyed");
    }

    [Order(-1)]
    class EarlyNoter : Noter
    {
        protected override void OnFixedStep() => Note("step");
        protected override void OnParentChanged() => Note("parent");
        protected override void OnFocus(bool has) => Note(has ? "focus" : "blur");
        protected override void OnPause(bool minimised) => Note(minimised ? "pause" : "back");
        protected override void OnQuit() => Note("quit");
    }

    static SceneObject Thing(string name, params (string Hook, Action<Noter> Act)[] acts) => new(name) { new Noter { Do = acts.ToDictionary(a => a.Hook, a => a.Act) } };

    static SceneObject With(SceneObject parent, params SceneObject[] children)
    {
        foreach (SceneObject child in children)
            parent.Add(child);
        return parent;
    }

    static SceneObject Add(SceneObject root) => Scenes.Active.Add(root);

    public static readonly TheoryData<string, Action, string> Cases = new()
    {
        { "a tree is born from the leaves up",
            () => Add(With(Thing("a"), With(Thing("b"), Thing("c")), Thing("d"))),
            "c.created b.created d.created a.created c.on b.on d.on a.on | c.started b.started d.started a.started c.frame b.frame d.frame a.frame c.late b.late d.late a.late | c.frame b.frame d.frame a.frame c.late b.late d.late a.late" },
        { "a level comes to life like one tree",
            () => Scenes.Active.AddAll([Thing("a", ("created", _ => Assert.Equal(2, Scenes.Active.Roots.Count))), Thing("b")]),
            "a.created b.created a.on b.on | a.started b.started a.frame b.frame a.late b.late | a.frame b.frame a.late b.late" },
        { "an inactive one is only created; it starts when it wakes",
            () => { SceneObject a = Thing("a"); a.Active = false; Add(a); Loop.Frame(1); a.Active = true; },
            "a.created a.on | a.started a.frame a.late | a.frame a.late" },
        { "a child added while its parent is being created is enabled with the others",
            () => Add(With(Thing("a"), Thing("b", ("created", b => b.Object.Parent!.Add(Thing("new")))))),
            "b.created new.created a.created b.on new.on a.on | b.started new.started a.started b.frame new.frame a.frame b.late new.late a.late | b.frame new.frame a.frame b.late new.late a.late" },
        { "one made in a frame hook starts before its first late hook, in the same frame",
            () => Add(Thing("a", ("started", _ => { }), ("frame", a => { a.Do.Remove("frame"); Add(Thing("new")); }))),
            "a.created a.on | a.started a.frame new.created new.on new.started a.late new.late | a.frame new.frame a.late new.late" },
        { "destroyed in its own hook: no further hook but the two last, late in the frame",
            () => Add(With(Thing("a", ("frame", a => a.Object.Destroy())), Thing("b"))),
            "b.created a.created b.on a.on | b.started a.started b.frame a.frame b.off a.off b.destroyed a.destroyed |" },
        { "destroyed in OnCreated: who had no first hook has no last one",
            () => Add(With(Thing("a"), Thing("b", ("created", b => b.Object.Parent!.Destroy())))),
            "b.created | b.destroyed |" },
        { "a sibling destroyed in a frame hook has no turn any more",
            () => { SceneObject b = Thing("b"); Add(With(Thing("top"), Thing("a", ("frame", _ => b.Destroy())), b)); },
            "a.created b.created top.created a.on b.on top.on | a.started b.started top.started a.frame top.frame a.late top.late b.off b.destroyed | a.frame top.frame a.late top.late" },
        { "one who fails doesn't take the others along",
            () => Add(With(Thing("a"), Thing("b", ("frame", _ => throw new InvalidOperationException("on purpose"))))),
            "b.created a.created b.on a.on | b.started a.started b.frame a.frame b.late a.late | b.frame a.frame b.late a.late" },
        { "a child may leave its parent while both are being created",
            () => Add(With(Thing("a"), Thing("b", ("created", b => b.Object.SetParent(null))), Thing("c"))),
            "b.created c.created a.created b.on c.on a.on | b.started c.started a.started b.frame c.frame a.frame b.late c.late a.late | b.frame c.frame a.frame b.late c.late a.late" },
        { "switched off and on again, it goes on where it was; what was never on has no OnDisabled",
            () => { SceneObject b = Thing("b"); b.Active = false; Add(With(Thing("a", ("frame", a => a.Object.Active = false), ("off", a => { a.Object.Active = true; b.Destroy(); })), b)); },
            "b.created a.created a.on | a.started a.frame a.off a.on a.late b.destroyed | a.frame a.off a.on a.late" },
        { "the order number goes before age; disabled means no turns",
            () => { Add(Thing("a")); Add(new("b") { new EarlyNoter { Do = { ["frame"] = b => b.Enabled = false } } }); },
            "a.created a.on b.created b.on | a.started b.started b.frame b.off a.frame a.late | a.frame a.late" },
        { "kept objects outlive their scene, and return to the kept ones when they are detached",
            () =>
            {
                SceneObject kept = Thing("kept"), level = Thing("level");
                Scene scene = Scenes.Add("Level", [level]);
                kept.MakePersistent();
                level.Add(kept);
                kept.SetParent(null);
                Assert.Equal(Scenes.Persistent, kept.Scene);
                Scenes.Unload(scene.Name).Forget();
            },
            "level.created level.on kept.created kept.on | kept.started kept.frame kept.late level.off level.destroyed | kept.frame kept.late" },
        { "what a last hook destroys is buried in the same frame",
            () => { SceneObject b = Thing("b"); Add(b); Add(Thing("a", ("frame", a => a.Object.Destroy()), ("destroyed", _ => b.Destroy()))); },
            "b.created b.on a.created a.on | b.started a.started b.frame a.frame b.late a.off a.destroyed b.off b.destroyed |" },
    };

    [Theory, MemberData(nameof(Cases))]
    public void Hooks_come_in_order(string rule, Action deed, string expected)
    {
        Assert.NotEmpty(rule);
        Loop.Begin();
        Calls.Clear();
        EngineLog.Sink = (_, text) => Assert.StartsWith("a/b:Noter: System.InvalidOperationException: on purpose", text);
        deed();
        for (int i = 0; i < 2; i++)
        {
            Calls.Add("|");
            Loop.Frame(1);
        }
        Assert.Equal(expected, string.Join(' ', Calls));
    }

    public static readonly TheoryData<string> Hooks = ["created", "on", "started", "step", "frame", "late", "parent", "blur", "pause", "quit", "off", "destroyed"];

    /// <summary>The tree is a parent, the one who acts, and its child: whatever he does to himself, each of the three has each last hook once, and only after the first one.</summary>
    [Theory, MemberData(nameof(Hooks))]
    public void Whoever_is_destroyed_in_his_own_hook_has_each_last_hook_once(string hook)
    {
        Loop.Begin();
        Calls.Clear();
        EngineLog.Sink = (_, text) => Assert.Fail(text);
        SceneObject parent = new("parent"), child = new("child") { new EarlyNoter() };
        parent.Add(new SceneObject("self") { new EarlyNoter { Do = { [hook] = self => { self.Object.Destroy(); self.Destroy(); } } }, child });
        Add(parent);
        Loop.Frame(2);
        if (parent.Children.Count > 0)
            parent.Children[0].SetParent(null);
        Input.Queue.Focus(false);
        Input.Queue.Pause(true);
        Loop.Frame(2);
        Loop.End();
        string[] names = ["child", "self"];
        Assert.All(names, name => Assert.Equal(Calls.Count(c => c == name + ".created"), Calls.Count(c => c == name + ".destroyed")));
        Assert.All(names, name => Assert.Equal(Calls.Count(c => c == name + ".on"), Calls.Count(c => c == name + ".off")));
        Assert.Contains("self." + hook, Calls);
    }

    [Fact]
    public void A_loop_may_move_or_destroy_what_it_stands_at()
    {
        Loop.Begin();
        SceneObject list = Add(With(new("list"), new("1"), new("2"), new("3")));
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
    public void Searches_find_in_one_order()
    {
        Loop.Begin();
        SceneObject late = new("late") { new Target() }, kept = Scenes.Persistent.Add(new("kept") { new Target() });
        Add(new("a") { new SceneObject("a1") { new Target() }, new Target(), new SceneObject("off") { new Target() }, late });
        Add(new("b") { new Target() });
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
    public void Destroy_works_at_the_call()
    {
        Loop.Begin();
        SceneObject crate = Add(new("crate") { new SceneObject("lid") { new Target() } });
        ITarget target = Scenes.First<ITarget>()!;
        Assert.True(target.Exists());
        crate.Destroy();
        Assert.False(target.Exists());
        Assert.Null(Scenes.First<ITarget>());
        Assert.Empty(Scenes.Active.Roots);
        Assert.Equal("crate/lid:Target", ((Target)target).Path);   // fields stay readable
        Assert.Same(target, crate.GetInChildren<ITarget>());               // and so does its tree, for OnDisabled
        Assert.Throws<InvalidOperationException>(() => crate.Add(new Target()));
    }
}

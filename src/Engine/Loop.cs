namespace Engine;

/// <summary>The steps of a frame in which the engine's own parts have their turn; hooks of components come between them.</summary>
public enum FrameStep
{
    /// <summary>The clocks have moved: what happened at the window is read.</summary>
    Input,
    /// <summary>Pointer events go to the UI.</summary>
    Events,
    /// <summary>After every OnFixedStep: bodies move.</summary>
    Physics,
    /// <summary>Broken joints, contacts and triggers are told.</summary>
    Reports,
    /// <summary>After every OnFrame, before waits and tweens go on.</summary>
    Waits,
    /// <summary>Animators pose their objects, before every OnLateFrame.</summary>
    Animators,
    /// <summary>After the last hooks of the destroyed.</summary>
    Layout,
    Cameras,
    Canvases,
    /// <summary>The picture is complete and waits for the frame's end are over: it is shown.</summary>
    Show,
}

/// <summary>The frame: who has his turn when.</summary>
public static class Loop
{
    static readonly HookList FixedSteps = new(Component.FixedStep), Frames = new(Component.Frame), LateFrames = new(Component.LateFrame);
    static readonly List<Component> Starting = [];
    static readonly List<Living> Dying = [];
    static readonly List<Action>[] Joined = [.. Enum.GetValues<FrameStep>().Select(_ => new List<Action>())];

    /// <summary>Who shows the frames and feeds the input.</summary>
    public static IHost Host { get; private set; } = new BareHost();

    /// <summary>Plays until the host or the game ends it. The game's own start runs before the first frame.</summary>
    public static void Run(IHost host, Action game, int seed = 0)
    {
        Begin(host, seed);
        game();
        while (!host.IsOver) Frame(host.NextFrame(Input.State));
    }

    /// <summary>A clean start, on the calling thread: everything that lived before is forgotten.</summary>
    public static void Begin(IHost? host = null, int seed = 0)
    {
        Host = host ?? new BareHost();
        foreach (List<Action> works in Joined) works.Clear();
        Starting.Clear(); Dying.Clear(); FixedSteps.Clear(); Frames.Clear(); LateFrames.Clear(); Waits.Clear();
        Scenes.Reset();
        Assets.Reset();
        Clock.ToZero();
        MainThread.Claim();
        Dice.Seed(seed);
        foreach (Marked start in Marked.All<AtStartAttribute>()) start.Call<Action>()();
    }

    public static void At(FrameStep step, Action work) => Joined[(int)step].Add(work);

    public static void Frame(double realSeconds)
    {
        Clock.Advance(realSeconds);
        Do(FrameStep.Input);
        Do(FrameStep.Events);
        StartWaiting();
        while (Clock.TakeStep())
        {
            StartWaiting();
            FixedSteps.Run();
            Do(FrameStep.Physics);
            Do(FrameStep.Reports);
            Waits.Run(WaitFor.Step);
        }
        Clock.EndSteps();
        StartWaiting();
        Frames.Run();
        MainThread.Context.Run();
        Worker.Collect(waitForAll: Host.HasManualClock);
        Do(FrameStep.Waits);
        Waits.Run(WaitFor.Frame);
        Do(FrameStep.Animators);
        StartWaiting();
        LateFrames.Run();
        LastHooks();
        Do(FrameStep.Layout);
        Do(FrameStep.Cameras);
        Do(FrameStep.Canvases);
        Waits.Run(WaitFor.FrameEnd);
        Do(FrameStep.Show);
    }

    /// <summary>Frames of the manual clock, one after the other.</summary>
    public static void Frame(int count) { for (int i = 0; i < count; i++) Frame(1 / 60.0); }

    internal static void Enlist(Component c)
    {
        if (c.Hooks.Has(Hook.FixedStep)) FixedSteps.Add(c);
        if (c.Hooks.Has(Hook.Frame)) Frames.Add(c);
        if (c.Hooks.Has(Hook.LateFrame)) LateFrames.Add(c);
    }

    internal static void StartSoon(Component c) => Starting.Add(c);
    internal static void Bury(Living dead) => Dying.Add(dead);

    static void Do(FrameStep step) { foreach (Action work in Joined[(int)step]) work(); }

    /// <summary>The list may grow meanwhile: whoever is made in OnStarted starts right after.</summary>
    static void StartWaiting()
    {
        for (int i = 0; i < Starting.Count; i++) Starting[i].Start();
        Starting.Clear();
    }

    /// <summary>The list may grow meanwhile: whoever dies in a last hook is buried in the same frame.</summary>
    internal static void LastHooks()
    {
        if (Dying.Count == 0) return;
        for (int i = 0; i < Dying.Count; i++)
        {
            if (Dying[i] is Component single) { single.LastDisabled(); single.LastDestroyed(); continue; }
            Walk.LeavesFirst((SceneObject)Dying[i], static c => c.LastDisabled());
            Walk.LeavesFirst((SceneObject)Dying[i], static c => c.LastDestroyed());
        }
        Dying.Clear();
        FixedSteps.Tidy(); Frames.Tidy(); LateFrames.Tidy();
    }
}

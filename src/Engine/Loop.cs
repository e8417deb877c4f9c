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

    /// <summary>Plays until somebody asks for the end, and gives the program's exit code. The game's own start comes first, with the scene of the command line in place.</summary>
    public static int Run(IHost host, Action game)
    {
        if (PlayScript.Asked(host.Options) is { } script) return script.Run(new Play(host, game));
        using IHost _ = host;
        Begin(host);
        Open(host.Options.Scene, game).Forget();
        while (App.ExitCode is null) Frame(host.NextFrame(Input.State));
        End();
        return App.ExitCode.Value;
    }

    /// <summary>A clean start, on the calling thread: everything that lived before is forgotten.</summary>
    public static void Begin(IHost? host = null)
    {
        Host = host ?? new BareHost();
        foreach (List<Action> works in Joined) works.Clear();
        Starting.Clear(); Dying.Clear(); FixedSteps.Clear(); Frames.Clear(); LateFrames.Clear(); Waits.Clear();
        Scenes.Reset();
        Assets.Reset();
        Clock.ToZero();
        MainThread.Claim();
        Dice.Seed(Host.Options.Seed ?? (Host.HasManualClock ? 0 : Environment.TickCount));
        foreach (Marked start in Marked.All<AtStartAttribute>()) start.Call<Action>()();
    }

    internal static async Task Open(string? scene, Action game)
    {
        if (scene is not null) throw new NotSupportedException("Scenes are not loaded by name yet.");
        game();
    }

    /// <summary>The window closes: what is being saved is still finished.</summary>
    internal static void End() => Worker.Collect(waitForAll: true);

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
        Draw();
        Waits.Run(WaitFor.FrameEnd);
        Host.Show();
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

    internal static void Draw() { Do(FrameStep.Cameras); Do(FrameStep.Canvases); }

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

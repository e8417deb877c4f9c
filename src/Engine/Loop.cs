namespace Engine;

/// <summary>The frame: who has his turn when.</summary>
public static class Loop
{
    /// <summary>In real seconds.</summary>
    const double QuitTimeout = 5;

    static readonly List<Action>[] Callbacks = [.. Enum.GetValues<FrameStep>().Select(_ => new List<Action>())];

    /// <summary>Who shows the frames and feeds the input.</summary>
    public static IHost Host { get; private set; } = new BareHost();

    /// <summary>Raised at every clean start. For generic classes, whose statics no mark can reach.</summary>
    public static event Action? Began;

    internal static bool HasFocus { get; private set; }
    internal static bool IsMinimised { get; private set; }

    /// <summary>Nothing lives any more; what is being saved is still finished.</summary>
    internal static bool HasEnded { get; private set; }

    /// <summary>Plays until somebody asks for the end, and gives the program's exit code. First comes the game's own start, with the scene of the command line in place; what the game has marked is found where it stands.</summary>
    public static int Run(IHost host, Func<Task> game)
    {
        if (PlayScript.FromOptions(host.Options) is { } script)
            return script.Run(new Play(host, game));
        MarkedMember.IncludeAssembly(game.Method.Module.Assembly);
        using IHost _ = host;
        Begin(host);
        Open(host.Options.Scene, game).Forget();
        StartupWarmUp.StopJitProfile().Forget();
        while (App.ExitCode is null)
            Frame(host.NextFrame(Input.Queue));
        FinishBeforeQuit();
        host.Close();
        End();
        return App.ExitCode.Value;
    }

    /// <summary>A clean start, on the calling thread: everything that lived before is forgotten.</summary>
    public static void Begin(IHost? host = null)
    {
        (Host, HasFocus, IsMinimised, HasEnded) = (host ?? new BareHost(), true, false, false);
        foreach (List<Action> callbacks in Callbacks)
            callbacks.Clear();
        ComponentScheduler.Clear();
        Scheduler.Clear();
        Worker.Clear();
        MainThread.Begin();
        Clock.Begin();
        Scenes.Begin();
        Assets.Reset();
        GameRandom.Seed(Host.Options.Seed ?? (Host.HasManualClock ? 0 : Environment.TickCount));
        Began?.Invoke();
        foreach (MarkedMember start in MarkedMember.All<AtStartAttribute>())
            start.Call<Action>()();
    }

    /// <summary>Joins every frame from here on, until the next clean start.</summary>
    public static void At(FrameStep step, Action callback) => Callbacks[(int)step].Add(callback);

    public static void Frame(double realSeconds)
    {
        Profiler.BeginFrame();
        Clock.Advance(realSeconds);
        RunCallbacks(FrameStep.Input);
        HandleWindowEvents();
        RunCallbacks(FrameStep.Events);
        Profiler.EndPart(FramePart.Input);
        ComponentScheduler.StartQueued();
        while (Clock.BeginStep())
        {
            RunCallbacks(FrameStep.StepStart);
            ComponentScheduler.StartQueued();
            ComponentScheduler.Call(Hook.FixedStep);
            RunCallbacks(FrameStep.Physics);
            RunCallbacks(FrameStep.ContactEvents);
            Clock.EndStep();
            Scheduler.Run(ResumePoint.Step);
        }
        Clock.EndSteps();
        RunCallbacks(FrameStep.StepsEnd);
        Profiler.EndPart(FramePart.Steps);
        ComponentScheduler.StartQueued();
        ComponentScheduler.Call(Hook.Frame);
        Profiler.EndPart(FramePart.Frame);
        Worker.Collect(waitForAll: Host.HasManualClock);
        MainThread.Run();
        RunCallbacks(FrameStep.Waits);
        Scheduler.Run(ResumePoint.Frame);
        Profiler.EndPart(FramePart.Waits);
        ComponentScheduler.Call(Hook.Animate);
        Profiler.EndPart(FramePart.Animators);
        ComponentScheduler.StartQueued();
        ComponentScheduler.Call(Hook.LateFrame);
        Profiler.EndPart(FramePart.LateFrame);
        ComponentScheduler.CallFinalHooks();
        Scheduler.Run(ResumePoint.FinalHooks);
        Profiler.EndPart(FramePart.FinalHooks);
        RunCallbacks(FrameStep.Layout);
        Draw();
        Profiler.EndPart(FramePart.Drawing);
        Scheduler.Run(ResumePoint.FrameEnd);
        Host.Present();
        Profiler.EndPart(FramePart.Showing);
        Profiler.EndFrame();
    }

    /// <summary>Frames of the manual clock, one after the other.</summary>
    public static void Frame(int count)
    {
        for (int i = 0; i < count; i++)
            Frame(1.0 / Host.FrameRate);
    }

    internal static async Task Open(string? scene, Func<Task> game)
    {
        if (scene is not null && await Scenes.Load(scene) is { } loaded)
            Scenes.Active = loaded;
        await game();
    }

    /// <summary>Somebody has asked for the end, and the window is still there. What the game still does may never end: if it starts anew meanwhile, for one.</summary>
    internal static void FinishBeforeQuit()
    {
        Task last = App.BeforeQuit();
        last.Forget();
        for (double end = Clock.RealNow + QuitTimeout; !last.IsCompleted && Clock.RealNow < end;)
            Frame(Host.NextFrame(Input.Queue));
    }

    /// <summary>The window closes: everybody has OnQuit, then his last hooks, and what is being saved is still finished.</summary>
    internal static void End()
    {
        ComponentScheduler.Call(Hook.Quit);
        RunCallbacks(FrameStep.Quit);
        Scenes.DestroyAll();
        ComponentScheduler.CallFinalHooks();
        HasEnded = true;
        for (int turns = 0; Worker.IsBusy && turns < 100; turns++)
        {
            Worker.Collect(waitForAll: true);
            MainThread.Run();
        }   // one who always begins new work doesn't hold up the end
    }

    internal static void Draw()
    {
        RunCallbacks(FrameStep.Cameras);
        RunCallbacks(FrameStep.Canvases);
        RunCallbacks(FrameStep.DebugDrawing);
    }

    /// <summary>The list may grow meanwhile.</summary>
    static void RunCallbacks(FrameStep step)
    {
        List<Action> callbacks = Callbacks[(int)step];
        for (int i = 0; i < callbacks.Count; i++)
            try
            {
                callbacks[i]();
            }
            catch (Exception e)
            {
                Guard.Report(step.ToString(), e);
            }
    }

    static void HandleWindowEvents()
    {
        foreach (InputQueue.Event e in Input.Queue.Events)
            switch (e.Kind)
            {
                case InputQueue.EventKind.FocusGained or InputQueue.EventKind.FocusLost:
                    HasFocus = e.Kind == InputQueue.EventKind.FocusGained;
                    ComponentScheduler.Call(Hook.Focus);
                    break;
                case InputQueue.EventKind.Minimised or InputQueue.EventKind.Restored:
                    IsMinimised = e.Kind == InputQueue.EventKind.Minimised;
                    ComponentScheduler.Call(Hook.Pause);
                    break;
            }
    }
}

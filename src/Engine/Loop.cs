namespace Engine;

/// <summary>Runs the program and each of its frames.</summary>
public static class Loop
{
    const double QuitTimeout = 5;   // seconds, real time

    static readonly List<Action>[] Callbacks = [.. Enum.GetValues<FrameStep>().Select(_ => new List<Action>())];

    /// <summary>The host that shows the frames and provides the input.</summary>
    public static IHost Host { get; private set; } = new BareHost();

    /// <summary>Raised whenever the engine starts afresh. Only needed by generic classes, which can't use [AtStart].</summary>
    public static event Action? EngineStarted;

    internal static bool HasFocus { get; private set; }
    internal static bool IsMinimised { get; private set; }

    /// <summary>Whether the scenes have been destroyed. Some files may not have been saved yet.</summary>
    internal static bool HasEnded { get; private set; }

    /// <summary>
    /// Runs the program until it is asked to quit, and returns its exit code. Loads the scene given on the command line, if any, before calling `game`.
    /// </summary>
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

    /// <summary>Starts the engine afresh on the calling thread. Everything from an earlier run is forgotten.</summary>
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
        EngineStarted?.Invoke();
        foreach (MarkedMember method in MarkedMember.All<AtStartAttribute>())
            method.CreateDelegate<Action>()();
    }

    /// <summary>Adds a callback to every frame, until the engine next starts afresh.</summary>
    public static void AddCallback(FrameStep step, Action callback) => Callbacks[(int)step].Add(callback);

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

    /// <summary>Runs a number of frames immediately, as if they arrived at the target frame rate.</summary>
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

    /// <summary>
    /// Runs frames until the game has finished its <see cref="App.BeforeQuit"/>. There is a time limit, because the work may never end, e.g. if the game
    /// restarts.
    /// </summary>
    internal static void FinishBeforeQuit()
    {
        Task lastWork = App.BeforeQuit();
        lastWork.Forget();
        for (double end = Clock.RealNow + QuitTimeout; !lastWork.IsCompleted && Clock.RealNow < end;)
            Frame(Host.NextFrame(Input.Queue));
    }

    /// <summary>Calls OnQuit and the final hooks, and waits for files that are still being saved.</summary>
    internal static void End()
    {
        ComponentScheduler.Call(Hook.Quit);
        RunCallbacks(FrameStep.Quit);
        Scenes.DestroyAll();
        ComponentScheduler.CallFinalHooks();
        HasEnded = true;
        for (int i = 0; Worker.IsBusy && i < 100; i++)
        {
            Worker.Collect(waitForAll: true);
            MainThread.Run();
        }   // give up after 100 rounds, in case there is always new work
    }

    internal static void Draw()
    {
        RunCallbacks(FrameStep.Cameras);
        RunCallbacks(FrameStep.Canvases);
        RunCallbacks(FrameStep.DebugDrawing);
    }

    /// <summary>Calls all callbacks, including any that are added in the meantime.</summary>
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

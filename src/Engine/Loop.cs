namespace Engine;

/// <summary>The frame: who has his turn when.</summary>
public static class Loop
{
    /// <summary>In real seconds.</summary>
    const double LongestLeave = 5;

    static readonly List<Action>[] Joined = [.. Enum.GetValues<FrameStep>().Select(_ => new List<Action>())];

    /// <summary>Who shows the frames and feeds the input.</summary>
    public static IHost Host { get; private set; } = new BareHost();

    /// <summary>Raised at every clean start. For generic classes, whose statics no mark can reach.</summary>
    public static event Action? Began;

    internal static bool HasFocus { get; private set; }
    internal static bool IsMinimised { get; private set; }

    /// <summary>Nothing lives any more; what is being saved is still finished.</summary>
    internal static bool IsOver { get; private set; }

    /// <summary>Plays until somebody asks for the end, and gives the program's exit code. First comes the game's own start, with the scene of the command line in place; what the game has marked is found where it stands.</summary>
    public static int Run(IHost host, Func<Task> game)
    {
        if (PlayScript.Asked(host.Options) is { } script)
            return script.Run(new Play(host, game));
        Marked.Include(game.Method.Module.Assembly);
        using IHost _ = host;
        Begin(host);
        Open(host.Options.Scene, game).Forget();
        HeadStart.EndLesson().Forget();
        while (App.ExitCode is null)
            Frame(host.NextFrame(Input.State));
        TakeLeave();
        host.Close();
        End();
        return App.ExitCode.Value;
    }

    /// <summary>A clean start, on the calling thread: everything that lived before is forgotten.</summary>
    public static void Begin(IHost? host = null)
    {
        (Host, HasFocus, IsMinimised, IsOver) = (host ?? new BareHost(), true, false, false);
        foreach (List<Action> works in Joined)
            works.Clear();
        Everybody.Forget();
        Waits.Forget();
        Worker.Forget();
        MainThread.Begin();
        Clock.Begin();
        Scenes.Begin();
        Assets.Reset();
        Dice.Seed(Host.Options.Seed ?? (Host.HasManualClock ? 0 : Environment.TickCount));
        Began?.Invoke();
        foreach (Marked start in Marked.All<AtStartAttribute>())
            start.Call<Action>()();
    }

    /// <summary>Joins every frame from here on, until the next clean start.</summary>
    public static void At(FrameStep step, Action work) => Joined[(int)step].Add(work);

    public static void Frame(double realSeconds)
    {
        Profile.BeginFrame();
        Clock.Advance(realSeconds);
        Do(FrameStep.Input);
        TellWindow();
        Do(FrameStep.Events);
        Profile.Spent(FramePart.Input);
        Everybody.Start();
        while (Clock.BeginStep())
        {
            Do(FrameStep.StepStart);
            Everybody.Start();
            Everybody.Call(Hook.FixedStep);
            Do(FrameStep.Physics);
            Do(FrameStep.Reports);
            Clock.EndStep();
            Waits.Run(WaitFor.Step);
        }
        Clock.EndSteps();
        Do(FrameStep.StepsEnd);
        Profile.Spent(FramePart.Steps);
        Everybody.Start();
        Everybody.Call(Hook.Frame);
        Profile.Spent(FramePart.Frame);
        Worker.Collect(waitForAll: Host.HasManualClock);
        MainThread.Run();
        Do(FrameStep.Waits);
        Waits.Run(WaitFor.Frame);
        Profile.Spent(FramePart.Waits);
        Everybody.Call(Hook.Animate);
        Profile.Spent(FramePart.Animators);
        Everybody.Start();
        Everybody.Call(Hook.LateFrame);
        Profile.Spent(FramePart.LateFrame);
        Everybody.TellLastHooks();
        Waits.Run(WaitFor.LastHooks);
        Profile.Spent(FramePart.LastHooks);
        Do(FrameStep.Layout);
        Draw();
        Profile.Spent(FramePart.Drawing);
        Waits.Run(WaitFor.FrameEnd);
        Host.Show();
        Profile.Spent(FramePart.Showing);
        Profile.EndFrame();
    }

    /// <summary>Frames of the manual clock, one after the other.</summary>
    public static void Frame(int count)
    {
        for (int i = 0; i < count; i++)
            Frame(1.0 / Host.Rate);
    }

    internal static async Task Open(string? scene, Func<Task> game)
    {
        if (scene is not null && await Scenes.Load(scene) is { } loaded)
            Scenes.Active = loaded;
        await game();
    }

    /// <summary>Somebody has asked for the end, and the window is still there. What the game still does may never end: if it starts anew meanwhile, for one.</summary>
    internal static void TakeLeave()
    {
        Task last = App.BeforeEnd();
        last.Forget();
        for (double end = Clock.RealNow + LongestLeave; !last.IsCompleted && Clock.RealNow < end;)
            Frame(Host.NextFrame(Input.State));
    }

    /// <summary>The window closes: everybody has OnQuit, then his last hooks, and what is being saved is still finished.</summary>
    internal static void End()
    {
        Everybody.Call(Hook.Quit);
        Do(FrameStep.Quit);
        Scenes.DestroyAll();
        Everybody.TellLastHooks();
        IsOver = true;
        for (int turns = 0; Worker.IsBusy && turns < 100; turns++)
        {
            Worker.Collect(waitForAll: true);
            MainThread.Run();
        }   // one who always begins new work doesn't hold up the end
    }

    internal static void Draw()
    {
        Do(FrameStep.Cameras);
        Do(FrameStep.Canvases);
        Do(FrameStep.Pens);
    }

    /// <summary>The list may grow meanwhile.</summary>
    static void Do(FrameStep step)
    {
        List<Action> works = Joined[(int)step];
        for (int i = 0; i < works.Count; i++)
            try
            {
                works[i]();
            }
            catch (Exception e)
            {
                Guard.Report(step.ToString(), e);
            }
    }

    static void TellWindow()
    {
        foreach (InputState.Event e in Input.State.Events)
            switch (e.Kind)
            {
                case InputState.EventKind.FocusGained or InputState.EventKind.FocusLost:
                    HasFocus = e.Kind == InputState.EventKind.FocusGained;
                    Everybody.Call(Hook.Focus);
                    break;
                case InputState.EventKind.Minimised or InputState.EventKind.Restored:
                    IsMinimised = e.Kind == InputState.EventKind.Minimised;
                    Everybody.Call(Hook.Pause);
                    break;
            }
    }
}

using System.Collections.Concurrent;
using System.Numerics;

namespace Engine;

/// <summary>
/// Plays the game for a script or a test. Actions have taken effect by the time they return, and any unexpected error in the log makes the run fail.
/// </summary>
public sealed class Play : IDisposable
{
    /// <summary>Starts the game under test, like the function the program passes to <see cref="Loop.Run"/>.</summary>
    public static Func<Task> Game = static () => Task.CompletedTask;

    readonly IHost _host;
    readonly Func<Task> _game;
    readonly ConcurrentQueue<string> _errors = new();
    readonly List<string> _allowedErrors = [];
    readonly string? _tempData;
    readonly Random _jitterRandom;

    internal Play(IHost host, Func<Task> game)
    {
        (_host, _game, _jitterRandom) = (host, game, new(host.Options.Seed ?? 0));
        MarkedMember.IncludeAssembly(game.Method.Module.Assembly);
        EngineLog.Logged += OnLog;
        if (host.Options.DataFolder is null)
            Files.Data = _tempData = Directory.CreateTempSubdirectory("play").FullName;   // a fresh data folder: every run starts with the same new game
    }

    /// <summary>Starts the game without a window. By default, the game chooses its own scene.</summary>
    public static Play Start(string? scene = null, int seed = 0, bool isDeveloper = true) =>
        Start(new StartOptions { Scene = scene, Seed = seed, DeveloperMode = isDeveloper });

    /// <summary>Starts the game. `allowed` lists errors to ignore from the first frame on.</summary>
    public static Play Start(StartOptions options, params string[] allowed) => Start(new HeadlessHost(options), allowed);

    public static Play Start(IHost host, params string[] allowed)
    {
        var play = new Play(host, Game);
        play._allowedErrors.AddRange(allowed);
        try
        {
            play.Open(host.Options.Scene);
        }
        catch
        {
            play.Dispose();
            throw;
        }
        return play;
    }

    /// <summary>From now on, ignores errors that contain this text.</summary>
    public void AllowError(string error) => _allowedErrors.Add(error);

    public void Dispose()
    {
        Loop.End();
        EngineLog.Logged -= OnLog;
        _host.Dispose();
        if (_tempData is not null)
            Directory.Delete(_tempData, recursive: true);
    }

    public void Frames(int count)
    {
        for (int i = 0; i < count; i++)
        {
            if (App.ExitCode is not null)
                throw new PlayFailedException("The game has quit.");
            Loop.Frame(_host.NextFrame(Input.Queue));
            CheckLog();
        }
    }

    /// <summary>Waits for a number of seconds in real time, which continues while the game is paused.</summary>
    public void Wait(double seconds)
    {
        double jitter = _host.Options.JitterMs / 1000d * (2 * _jitterRandom.NextDouble() - 1), end = Clock.RealNow + seconds + jitter;
        Until(() => Clock.RealNow > end - 1e-6, seconds + jitter + 1);
    }

    public void WaitGame(double seconds)
    {
        double end = Clock.Now + seconds;
        Until(() => Clock.Now > end - 1e-6, seconds * 200 + 1);
    }

    /// <param name="state">Describes the situation in the error message if the condition isn't met in time.</param>
    public void Until(Func<bool> condition, double within = 10, Func<string>? state = null)
    {
        for (double end = Clock.RealNow + within; !condition(); Frames(1))
            if (Clock.RealNow >= end)
                throw new PlayFailedException($"Timed out after {within} seconds. {state?.Invoke()}".TrimEnd());
    }

    /// <param name="letter">The character on the key, if the keyboard layout isn't US.</param>
    public void Press(Key key, char? letter = null) => Send(input => input.SetKey(key, true, letter));
    public void Release(Key key) => Send(input => input.SetKey(key, false));

    public void Hold(Key key, double seconds)
    {
        Press(key);
        Wait(seconds);
        Release(key);
    }

    public void Type(string text) => Send(input => input.Type(text));

    /// <summary>Presses or releases a mouse button: 1 is the right one, 2 the middle one. For the left one, use finger 0.</summary>
    public void MouseButton(int button, bool isDown) => Send(input => input.MouseButton(button, isDown));
    public void Wheel(float notches) => Send(input => input.Wheel(new(0, notches)));

    /// <summary>Moves, presses or lifts a finger. Finger 0 is the mouse with its left button. Positions are in pixels from the bottom-left corner.</summary>
    public void Finger(int finger, TouchPhase phase, Vector2 position) => Send(input => input.Finger(finger, phase, position));

    public void Tap(Vector2 position, int finger = 0)
    {
        Finger(finger, TouchPhase.Moved, position);
        Finger(finger, TouchPhase.Began, position);
        Finger(finger, TouchPhase.Ended, position);
    }

    /// <summary>
    /// Taps a UI element, given the end of its path or the text on it. If there are several, takes the first one a person could press. Fails if all of them are
    /// covered, disabled or outside the window.
    /// </summary>
    /// <param name="within">How many seconds to wait for an element that can be pressed.</param>
    public void Tap(string name, int finger = 0, double within = 0)
    {
        for (double end = Clock.RealNow + within; Clock.RealNow < end && FindObstacle(name, out _) is not null;)
            Frames(1);
        if (within > 0)
            Wait(0.2);   // a person would first need a moment to notice the element
        if (FindObstacle(name, out Vector2 position) is { } obstacle)
            throw new PlayFailedException(obstacle);
        Tap(position, finger);
    }

    public void Drag(Vector2 from, Vector2 to, double seconds, int finger = 0)
    {
        int steps = Math.Max(1, (int)Math.Round(seconds * _host.FrameRate));
        Finger(finger, TouchPhase.Moved, from);
        Finger(finger, TouchPhase.Began, from);
        for (int i = 1; i <= steps; i++)
            Finger(finger, TouchPhase.Moved, Vector2.Lerp(from, to, (float)i / steps));
        Finger(finger, TouchPhase.Ended, to);
    }

    public void RunScript(string script) => PlayScript.RunNested(this, script);

    /// <summary>Saves a screenshot as a PNG file.</summary>
    public void Shot(string file)
    {
        using Texture screenshot = App.Capture();
        File.WriteAllBytes(file, screenshot.EncodePng());
    }

    internal void Open(string? scene)
    {
        Loop.Begin(_host);
        Task opening = Loop.Open(scene, _game);
        Until(() => opening.IsCompleted, within: 60);
        opening.GetAwaiter().GetResult();
    }

    internal void CheckLog()
    {
        while (_errors.TryDequeue(out string? error))
            if (!_allowedErrors.Exists(error.Contains))
                throw new PlayFailedException($"The game logged an error: {error}");
    }

    /// <summary>Returns what keeps a person from pressing the element. If nothing does, returns null and where to press.</summary>
    static string? FindObstacle(string name, out Vector2 position)
    {
        string? obstacle = null;
        foreach (UiRect element in FindElements(name))
        {
            position = element.GetInParents<Canvas>()!.ToPixel(element.Object.ToWorld(element.Rect.Center));
            SceneObject? hit = new Box(default, App.Size).Contains(position) ? UiInput.FindFrontmost(position)?.Object : null;
            if (hit?.IsPartOf(element.Object) != true)
                obstacle ??= hit is null ? $"'{name}' is outside the window or ignores the pointer." : $"'{name}' is covered by '{hit.Path}'.";
            else if (UiInput.FindReceiver(hit, HandlesPress) is null)
                obstacle ??= $"'{name}' is disabled.";
            else
                return null;
        }
        position = default;
        return obstacle ?? $"There is no '{name}' to tap.";
    }

    /// <summary>Returns the elements with this path, followed by those that react to a press on this text, newest first.</summary>
    static IEnumerable<UiRect> FindElements(string name)
    {
        List<UiRect> elements = [];
        List<Label> labels = [];
        Scenes.All(elements);
        Scenes.All(labels);
        labels.Reverse();
        return elements.Where(element => $"/{element.Object.Path}".EndsWith($"/{name}", StringComparison.Ordinal))
            .Concat(labels.Where(label => label.Text == name).Select(static label => (UiInput.FindInParents(label.Object, HandlesPress) ?? label.Object).Rect!));
    }

    static bool HandlesPress(Component c) => c is IClick or IPointerDown;

    void Send(Action<InputQueue> addEvents)
    {
        addEvents(Input.Queue);
        Frames(1);
    }

    void OnLog(LogLevel level, string text)
    {
        if (level == LogLevel.Error)
            _errors.Enqueue(text);
    }
}

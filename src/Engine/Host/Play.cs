using System.Collections.Concurrent;
using System.Numerics;

namespace Engine;

/// <summary>One run of the game in the hands of a script or a test. Each deed has happened when it returns; an error in the log fails it.</summary>
public sealed class Play : IDisposable
{
    /// <summary>What tests play: the same start that the program gives to Loop.Run.</summary>
    public static Func<Task> Game = static () => Task.CompletedTask;

    readonly IHost _host;
    readonly Func<Task> _game;
    readonly ConcurrentQueue<string> _errors = new();
    readonly List<string> _allowed = [];
    readonly string? _ownData;
    readonly Random _hands;

    internal Play(IHost host, Func<Task> game)
    {
        (_host, _game, _hands) = (host, game, new(host.Options.Seed ?? 0));
        Marked.Include(game.Method.Module.Assembly);
        EngineLog.Heard += Hear;
        if (host.Options.Data is null)
            Files.Data = _ownData = Directory.CreateTempSubdirectory("play").FullName;   // nobody's savings, and the same for every run
    }

    /// <summary>A clean start without a window. Without a scene the game chooses its own.</summary>
    public static Play Start(string? scene = null, int seed = 0, bool developer = true) =>
        Start(new StartOptions { Scene = scene, Seed = seed, Developer = developer });

    /// <summary>The allowed errors are expected from the first frame on.</summary>
    public static Play Start(StartOptions options, params string[] allowed) => Start(new HeadlessHost(options), allowed);

    public static Play Start(IHost host, params string[] allowed)
    {
        var play = new Play(host, Game);
        play._allowed.AddRange(allowed);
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

    /// <summary>Errors with this text in them are expected from now on.</summary>
    public void Allow(string error) => _allowed.Add(error);

    public void Dispose()
    {
        Loop.End();
        EngineLog.Heard -= Hear;
        _host.Dispose();
        if (_ownData is not null)
            Directory.Delete(_ownData, recursive: true);
    }

    public void Frames(int count)
    {
        for (int i = 0; i < count; i++)
        {
            if (App.ExitCode is not null)
                throw new PlayFailed("The program has ended.");
            Loop.Frame(_host.NextFrame(Input.State));
            CheckLog();
        }
    }

    /// <summary>Real seconds, which pass in pauses too.</summary>
    public void Wait(double seconds)
    {
        double slip = _host.Options.Unsteady / 1000d * (2 * _hands.NextDouble() - 1), end = Clock.RealNow + seconds + slip;
        Until(() => Clock.RealNow > end - 1e-6, seconds + slip + 1);
    }

    public void WaitGame(double seconds)
    {
        double end = Clock.Now + seconds;
        Until(() => Clock.Now > end - 1e-6, seconds * 200 + 1);
    }

    /// <param name="state">Says how things stand if it doesn't happen.</param>
    public void Until(Func<bool> condition, double within = 10, Func<string>? state = null)
    {
        for (double end = Clock.RealNow + within; !condition(); Frames(1))
            if (Clock.RealNow >= end)
                throw new PlayFailed($"It didn't happen within {within} seconds. {state?.Invoke()}".TrimEnd());
    }

    /// <param name="letter">If the keyboard isn't an American one.</param>
    public void Press(Key key, char? letter = null) => Do(input => input.Press(key, true, letter));
    public void Release(Key key) => Do(input => input.Press(key, false));

    public void Hold(Key key, double seconds)
    {
        Press(key);
        Wait(seconds);
        Release(key);
    }

    public void Type(string text) => Do(input => input.Type(text));

    /// <summary>1 is the right one, 2 the middle one; the left one is finger 0.</summary>
    public void MouseButton(int button, bool down) => Do(input => input.MouseButton(button, down));
    public void Wheel(float notches) => Do(input => input.Wheel(new(0, notches)));

    /// <summary>Finger 0 is the mouse with its left button. Points are pixels from the bottom-left corner.</summary>
    public void Finger(int finger, TouchPhase phase, Vector2 at) => Do(input => input.Finger(finger, phase, at));

    public void Tap(Vector2 at, int finger = 0)
    {
        Finger(finger, TouchPhase.Moved, at);
        Finger(finger, TouchPhase.Began, at);
        Finger(finger, TouchPhase.Ended, at);
    }

    /// <summary>A part of the interface, by the end of its path or by the text on it; of several the first that a person could press. Fails where he could press none: if it is covered, disabled or out of the window.</summary>
    /// <param name="within">So long he waits until he can.</param>
    public void Tap(string name, int finger = 0, double within = 0)
    {
        for (double end = Clock.RealNow + within; Clock.RealNow < end && Obstacle(name, out _) is not null;)
            Frames(1);
        if (within > 0)
            Wait(0.2);   // first he has to see it
        if (Obstacle(name, out Vector2 at) is { } obstacle)
            throw new PlayFailed(obstacle);
        Tap(at, finger);
    }

    public void Drag(Vector2 from, Vector2 to, double seconds, int finger = 0)
    {
        int steps = Math.Max(1, (int)Math.Round(seconds * _host.Rate));
        Finger(finger, TouchPhase.Moved, from);
        Finger(finger, TouchPhase.Began, from);
        for (int i = 1; i <= steps; i++)
            Finger(finger, TouchPhase.Moved, Vector2.Lerp(from, to, (float)i / steps));
        Finger(finger, TouchPhase.Ended, to);
    }

    /// <summary>Does what a script says, line by line.</summary>
    public void Follow(string script) => PlayScript.Follow(this, script);

    /// <summary>Leaves the window's picture as a PNG.</summary>
    public void Shot(string file)
    {
        using Texture picture = App.Capture();
        File.WriteAllBytes(file, picture.EncodePng());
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
            if (!_allowed.Exists(error.Contains))
                throw new PlayFailed($"An error in the log: {error}");
    }

    /// <summary>Where a person can press it; else what keeps him from it.</summary>
    static string? Obstacle(string name, out Vector2 at)
    {
        string? obstacle = null;
        foreach (UiRect part in Parts(name))
        {
            at = part.Above<Canvas>()!.ToPixel(part.Object.ToWorld(part.Rect.Center));
            SceneObject? met = new Box(default, App.Size).Contains(at) ? UiInput.FirstAt(at)?.Object : null;
            if (met?.IsInside(part.Object) != true)
                obstacle ??= met is null ? $"No pointer reaches '{name}'." : $"'{name}' is covered by '{met.Path}'.";
            else if (UiInput.Receiver(met, Hears) is null)
                obstacle ??= $"'{name}' is disabled.";
            else
                return null;
        }
        at = default;
        return obstacle ?? $"There is no '{name}' to be tapped.";
    }

    /// <summary>Those with this path, then what hears a press on this text, the youngest first.</summary>
    static IEnumerable<UiRect> Parts(string name)
    {
        List<UiRect> parts = [];
        List<Label> labels = [];
        Scenes.All(parts);
        Scenes.All(labels);
        labels.Reverse();
        return parts.Where(part => $"/{part.Object.Path}".EndsWith($"/{name}", StringComparison.Ordinal))
            .Concat(labels.Where(label => label.Text == name).Select(static label => (UiInput.FirstUp(label.Object, Hears) ?? label.Object).Rect!));
    }

    static bool Hears(Component c) => c is IClick or IPointerDown;

    void Do(Action<InputState> deed)
    {
        deed(Input.State);
        Frames(1);
    }

    void Hear(LogLevel level, string text)
    {
        if (level == LogLevel.Error)
            _errors.Enqueue(text);
    }
}

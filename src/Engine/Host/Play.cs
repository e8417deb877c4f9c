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

    public void Until(Func<bool> condition, double within = 10)
    {
        for (double end = Clock.RealNow + within; !condition(); Frames(1))
            if (Clock.RealNow >= end)
                throw new PlayFailed($"It didn't happen within {within} seconds.");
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

    /// <summary>A part of the interface, by the end of its path or by the text on it. Fails where a person could not press it: if it is covered, disabled or out of the window.</summary>
    public void Tap(string name, int finger = 0)
    {
        UiRect part = Named(name) ?? Showing(name) ?? throw new PlayFailed($"There is no '{name}' to be tapped.");
        Vector2 at = part.Above<Canvas>()!.ToPixel(part.Object.ToWorld(part.Rect.Center));
        SceneObject? met = new Box(default, App.Size).Contains(at) ? UiInput.FirstAt(at)?.Object : null;
        if (met?.IsInside(part.Object) != true)
            throw new PlayFailed(met is null ? $"No pointer reaches '{name}'." : $"'{name}' is covered by '{met.Path}'.");
        if (UiInput.Receiver(met, Hears) is null)
            throw new PlayFailed($"'{name}' is disabled.");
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

    static UiRect? Named(string path)
    {
        var parts = new List<UiRect>();
        Scenes.All(parts);
        return parts.Find(part => $"/{part.Object.Path}".EndsWith($"/{path}", StringComparison.Ordinal));
    }

    /// <summary>What hears a press on the text; of several the youngest.</summary>
    static UiRect? Showing(string text)
    {
        var labels = new List<Label>();
        Scenes.All(labels);
        Label? label = labels.FindLast(label => label.Text == text);
        return (UiInput.FirstUp(label?.Object, Hears) ?? label?.Object)?.Rect;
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

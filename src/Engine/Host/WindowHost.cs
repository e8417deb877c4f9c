using System.Diagnostics;
using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>A window on the player's screen. With a script in the player's place, time moves by equal frames and he can only watch.</summary>
public sealed unsafe class WindowHost : IHost
{
    readonly EndSignals _signals = new();
    readonly SingleStart? _start;
    readonly Window _window;
    readonly WindowPlace? _place;
    readonly WindowEvents _events;
    readonly Speaker? _speaker;
    long _last = Stopwatch.GetTimestamp();

    public WindowHost(string title, StartOptions options)
    {
        Options = options;
        options.UseFolders();
        if (!HasManualClock && Files.WhyReadOnly() is null)   // where nothing is saved, two games can't hurt each other
            _start = SingleStart.Claim(Files.Data, options.Opened) ?? throw App.GiveUp("The game is already open: it comes to the front.", code: 0);
        if (!HasManualClock)
            HeadStart.LearnToCompile();   // not before: a second start, which ends here, would write down next to nothing
        HeadStart.Begin();
        _window = Window.OnScreen(title, options.Size ?? StartOptions.UsualSize, resizable: !HasManualClock);
        if (!HasManualClock && options.Size is null)
            _place = new(_window);
        _window.Open();
        _events = new(_window);
        Size = _window.Size;
        if (HasManualClock)
            return;
        HeadStart.Beside(WarmUp.Run);
        _speaker = Speaker.Open();
    }

    public StartOptions Options { get; }
    public bool HasManualClock => Options.Script is not null;
    public bool HasSound => _speaker is not null;

    /// <summary>Stays the same for a whole frame.</summary>
    public Vector2 Size { get; private set; }
    public Box SafeArea => _window.SafeArea;
    public (Vector2 Size, float Scale) Display => _window.Display;
    public int Rate => HasManualClock ? Options.Rate : App.Rate ?? _window.Rate;
    public IPainter Painter => _window.Painter;
    public string Clipboard { get => SDL_GetClipboardText() ?? ""; set => SDL_SetClipboardText(value); }
    public char? SignOn(Key key) => HasManualClock ? null : WindowEvents.SignOf(SDL_GetKeyFromScancode((SDL_Scancode)key, SDL_Keymod.SDL_KMOD_NONE, true));

    public double NextFrame(InputState input)
    {
        KeepPace();
        if (HasManualClock)
            input = new();   // nobody listens
        bool hasHeard = _events.IsMinimised;
        Listen(input);
        if (hasHeard && _events.IsMinimised)
            SleepWhileMinimised(input);
        _place?.Keep();
        _window.TakesText = Input.IsTyping;
        Size = _window.Size;
        TimeSpan passed = Stopwatch.GetElapsedTime(_last);
        _last = Stopwatch.GetTimestamp();
        return HasManualClock ? 1.0 / Rate : passed.TotalSeconds;
    }

    public void Show() => _window.Show();

    public void Close()
    {
        _start?.Close();
        _window.Hide();
    }

    public Texture Capture()
    {
        Loop.Draw();
        return Painter.Read(null);
    }

    public void OpenLink(Uri address)
    {
        // Windows doesn't read umlauts in a folder's address.
        if (!SDL_OpenURL(address.IsFile && OperatingSystem.IsWindows() ? address.LocalPath : address.AbsoluteUri))
            EngineLog.Error($"{address} can't be opened: {SDL_GetError()}");
    }

    public Task<string?> PickFile(string[] endings) => new FileDialog(endings).Show(_window);

    public Task<string?> SaveFile(string name) => new FileDialog([Path.GetExtension(name).TrimStart('.')]).ShowNew(_window, name);

    public void Dispose()
    {
        _speaker?.Dispose();
        _window.Dispose();
        _start?.Dispose();
        _signals.Dispose();
    }

    void SleepWhileMinimised(InputState input)
    {
        _speaker?.IsOn = false;
        while (_events.IsMinimised && App.ExitCode is null)
        {
            SDL_WaitEventTimeout(null, 100);
            Listen(input);
        }
        _speaker?.IsOn = true;
    }

    void Listen(InputState input)
    {
        _events.Read(input);
        if (_signals.HasCome)
            App.Quit();
        if (App.ExitCode is not null)
            _start?.Close();   // what is handed over now would be lost: the second start waits for the end instead
        while (_start?.Take() is { } opened)
        {
            if (opened.Length > 0)
                App.Opened.Add(opened);
            _window.ComeToFront();
        }
    }

    /// <summary>Not every display makes the picture wait for its turn. Those that do are a little slower than this.</summary>
    void KeepPace()
    {
        double early = 0.9 / Rate - Stopwatch.GetElapsedTime(_last).TotalSeconds;
        if (early > 0)
            SDL_DelayPrecise((ulong)(early * 1e9));
    }
}

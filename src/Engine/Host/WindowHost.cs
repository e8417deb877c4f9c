using System.Diagnostics;
using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Shows the game in a window. While a script plays, time advances in equal frames and the player can only watch.</summary>
public sealed unsafe class WindowHost : IHost
{
    readonly QuitSignals _quitSignals = new();
    readonly SingleInstance? _instance;
    readonly Window _window;
    readonly WindowPlacement? _placement;
    readonly WindowEvents _events;
    readonly AudioDevice? _audio;
    long _lastFrame = Stopwatch.GetTimestamp();

    public WindowHost(string title, StartOptions options)
    {
        Options = options;
        options.UseFolders();
        if (!HasManualClock && Files.GetReadOnlyReason() is null)   // if nothing can be saved, two instances can't overwrite each other's files
            _instance = SingleInstance.Claim(Files.Data, options.OpenRequests) ?? throw App.ExitWithMessage("The game is already running. Its window is now in front.", code: 0);
        if (!HasManualClock)
            StartupWarmUp.StartJitProfile();   // start recording only now that any second instance has exited, because its recording would be almost empty
        StartupWarmUp.Start();
        _window = Window.Create(title, options.Size ?? StartOptions.DefaultSize, isResizable: !HasManualClock);
        if (!HasManualClock && options.Size is null)
            _placement = new(_window);
        _window.Show();
        _events = new(_window);
        Size = _window.Size;
        if (HasManualClock)
            return;
        StartupWarmUp.RunInBackground(PhysicsWarmUp.Run);
        _audio = AudioDevice.Open();
    }

    public StartOptions Options { get; }
    public bool HasManualClock => Options.ScriptPath is not null;
    public bool HasSound => _audio is not null;

    /// <summary>The window size in pixels. It only changes between frames.</summary>
    public Vector2 Size { get; private set; }
    public Box SafeArea => _window.SafeArea;
    public (Vector2 Size, float Scale) Display => _window.Display;
    public int FrameRate => HasManualClock ? Options.FrameRate : App.FrameRate ?? _window.RefreshRate;
    public IRenderer Renderer => _window.Renderer;
    public string Clipboard { get => SDL_GetClipboardText() ?? ""; set => SDL_SetClipboardText(value); }
    public char? GetKeyLabel(Key key) => HasManualClock ? null : WindowEvents.GetLabel(SDL_GetKeyFromScancode((SDL_Scancode)key, SDL_Keymod.SDL_KMOD_NONE, true));

    public double NextFrame(InputQueue input)
    {
        LimitFrameRate();
        if (HasManualClock)
            input = new();   // the player's input is ignored
        bool wasMinimised = _events.IsMinimised;
        PollEvents(input);
        if (wasMinimised && _events.IsMinimised)
            SleepWhileMinimised(input);
        _placement?.SaveIfChanged();
        _window.AcceptsText = Input.IsTyping;
        Size = _window.Size;
        TimeSpan passed = Stopwatch.GetElapsedTime(_lastFrame);
        _lastFrame = Stopwatch.GetTimestamp();
        return HasManualClock ? 1.0 / FrameRate : passed.TotalSeconds;
    }

    public void Present() => _window.Present();

    public void Close()
    {
        _instance?.Close();
        _window.Hide();
    }

    public Texture Capture()
    {
        Loop.Draw();
        return Renderer.ReadPixels(null);
    }

    public void OpenLink(Uri address)
    {
        // Windows can't handle umlauts in a folder's URL
        if (!SDL_OpenURL(address.IsFile && OperatingSystem.IsWindows() ? address.LocalPath : address.AbsoluteUri))
            EngineLog.Error($"{address} can't be opened: {SDL_GetError()}");
    }

    public Task<string?> PickFile(string[] extensions) => new FileDialog(extensions).ShowOpen(_window);

    public Task<string?> PickSavePath(string name) => new FileDialog([Path.GetExtension(name).TrimStart('.')]).ShowSave(_window, name);

    public void Dispose()
    {
        _audio?.Dispose();
        _window.Dispose();
        _instance?.Dispose();
        _quitSignals.Dispose();
    }

    void SleepWhileMinimised(InputQueue input)
    {
        _audio?.IsPlaying = false;
        while (_events.IsMinimised && App.ExitCode is null)
        {
            SDL_WaitEventTimeout(null, 100);
            PollEvents(input);
        }
        _audio?.IsPlaying = true;
    }

    void PollEvents(InputQueue input)
    {
        _events.Poll(input);
        if (_quitSignals.IsRaised)
            App.Quit();
        if (App.ExitCode is not null)
            _instance?.Close();   // stop accepting files from a second instance; it waits for us to exit instead
        while (_instance?.TakeRequest() is { } request)
        {
            if (request.Length > 0)
                App.OpenRequests.Add(request);
            _window.BringToFront();
        }
    }

    /// <summary>
    /// Limits the frame rate where vertical sync doesn't. The limit is slightly above the target frame rate, so that it doesn't interfere with vertical sync.
    /// </summary>
    void LimitFrameRate()
    {
        double early = 0.9 / FrameRate - Stopwatch.GetElapsedTime(_lastFrame).TotalSeconds;
        if (early > 0)
            SDL_DelayPrecise((ulong)(early * 1e9));
    }
}

namespace Engine;

/// <summary>Runs without a window or sound, as fast as it can. Draws only when a screenshot is requested.</summary>
public sealed class HeadlessHost : BareHost
{
    Window? _window;
    bool _isCapturing;

    public HeadlessHost(StartOptions options)
    {
        Options = options;
        options.UseFolders();
        if (options.ScreenshotPath is null)
            return;
        StartupWarmUp.Start();
        _window = Window.CreateOffscreen(Size);
    }

    public override IRenderer? Renderer => _isCapturing ? _window!.Renderer : null;

    public override Texture Capture()
    {
        _window ??= Window.CreateOffscreen(Size);
        _isCapturing = true;
        Texture screenshot = base.Capture();
        _isCapturing = false;
        return screenshot;
    }

    public override void Dispose() => _window?.Dispose();
}

namespace Engine;

/// <summary>Plays without window and sound, as fast as it can; draws only when a picture is asked for.</summary>
public sealed class HeadlessHost : BareHost
{
    Window? _window;
    bool _looks;

    public HeadlessHost(StartOptions options)
    {
        Options = options;
        options.UseFolders();
        if (options.Shot is null)
            return;
        HeadStart.Begin();
        _window = Window.Nowhere(Size);
    }

    public override IPainter? Painter => _looks ? _window!.Painter : null;

    public override Texture Capture()
    {
        _window ??= Window.Nowhere(Size);
        _looks = true;
        Texture picture = base.Capture();
        _looks = false;
        return picture;
    }

    public override void Dispose() => _window?.Dispose();
}

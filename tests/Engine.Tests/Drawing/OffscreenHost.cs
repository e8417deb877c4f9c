namespace Engine.Tests;

/// <summary>Renders every frame, but to an invisible window.</summary>
sealed class OffscreenHost : BareHost
{
    readonly Window _window;

    public OffscreenHost(int width = 1280, int height = 720)
    {
        Size = new(width, height);
        _window = Window.CreateOffscreen(Size);
    }

    public override GlRenderer Renderer => _window.Renderer;
    public override void Dispose() => _window.Dispose();
}

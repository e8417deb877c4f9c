namespace Engine.Tests;

/// <summary>Draws every frame into a window that is nowhere.</summary>
sealed class Offscreen : BareHost
{
    readonly Window _window;

    public Offscreen(int width = 1280, int height = 720)
    {
        Size = new(width, height);
        _window = Window.CreateOffscreen(Size);
    }

    public override GlRenderer Renderer => _window.Renderer;
    public override void Dispose() => _window.Dispose();
}

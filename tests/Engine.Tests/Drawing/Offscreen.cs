using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Engine.Tests;

/// <summary>A window that is nowhere: pictures can be drawn and read without a display. One for all tests; whoever has it disposes it, since each test may run on another thread.</summary>
sealed unsafe class Offscreen : BareHost
{
    static SDL_Window* _window;
    static SDL_GLContextState* _context;
    static GlPainter? _painter;

    public Offscreen(int width = 640, int height = 360)
    {
        Size = new Vector2(width, height);
        if (_painter is null) Open();
        Check(SDL_GL_MakeCurrent(_window, _context));
        Painter = _painter ??= new GlPainter(name => SDL_GL_GetProcAddress(name));
    }

    public override GlPainter Painter { get; }

    public override void Dispose() => SDL_GL_MakeCurrent(_window, null);

    static void Open()
    {
        SDL_SetHint(SDL_HINT_VIDEO_DRIVER, "offscreen"u8);
        Check(SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO));
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        _window = SDL_CreateWindow("test", 1280, 720, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        Check(_window is not null);
        _context = SDL_GL_CreateContext(_window);
        Check(_context is not null);
    }

    static void Check(bool worked) { if (!worked) throw new InvalidOperationException(SDL_GetError()); }
}

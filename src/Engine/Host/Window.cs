using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>A window, visible or offscreen, and the renderer that draws into it.</summary>
sealed unsafe class Window : IDisposable
{
    static readonly Vector2 MinSize = new(480, 270);

    readonly SDL_GLContextState* _context;

    Window(string title, Vector2 size, SDL_WindowFlags flags)
    {
        Check(SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO));
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MAJOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_MINOR_VERSION, 3);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_PROFILE_MASK, (int)SDL_GLProfile.SDL_GL_CONTEXT_PROFILE_CORE);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_CONTEXT_FLAGS, (int)SDL_GLContextFlag.SDL_GL_CONTEXT_FORWARD_COMPATIBLE_FLAG);
        SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);   // no depth buffer: everything is drawn from back to front
        Handle = SDL_CreateWindow(title, (int)size.X, (int)size.Y, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
        Check(Handle is not null);
        _context = SDL_GL_CreateContext(Handle);
        Check(_context is not null);
        Renderer = new GlRenderer(name => SDL_GL_GetProcAddress(name));
    }

    /// <summary>Creates a window that is hidden until <see cref="Show"/>. Uses vertical sync, where available, to prevent tearing.</summary>
    public static Window Create(string title, Vector2 size, bool isResizable)
    {
        var window = new Window(title, size, SDL_WindowFlags.SDL_WINDOW_HIDDEN | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY | (isResizable ? SDL_WindowFlags.SDL_WINDOW_RESIZABLE : 0));
        Vector2 minSize = Vector2.Min(size, MinSize);
        SDL_SetWindowMinimumSize(window.Handle, (int)minSize.X, (int)minSize.Y);
        SDL_GL_SetSwapInterval(1);
        return window;
    }

    /// <summary>
    /// Creates a window that never appears. On Linux, it doesn't need a display. Ctrl+C still ends the program, although nothing reads the window's events.
    /// </summary>
    public static Window CreateOffscreen(Vector2 size)
    {
        if (OperatingSystem.IsLinux())
            SDL_SetHintWithPriority(SDL_HINT_VIDEO_DRIVER, "offscreen"u8, SDL_HintPriority.SDL_HINT_OVERRIDE);
        SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1"u8);
        return new("", size, SDL_WindowFlags.SDL_WINDOW_HIDDEN);
    }

    public SDL_Window* Handle { get; }
    public GlRenderer Renderer { get; }

    public Vector2 Size
    {
        get
        {
            int width, height;
            SDL_GetWindowSizeInPixels(Handle, &width, &height);
            return new(width, height);
        }
    }

    /// <summary>See <see cref="App.SafeArea"/>.</summary>
    public Box SafeArea
    {
        get
        {
            SDL_Rect area;
            SDL_GetWindowSafeArea(Handle, &area);
            return new(ToPixels(area.x, area.y + area.h), ToPixels(area.x + area.w, area.y));
        }
    }

    /// <summary>See <see cref="App.Display"/>.</summary>
    public (Vector2 Size, float Scale) Display
    {
        get
        {
            SDL_DisplayMode* mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(Handle));
            return (mode is null ? Size : mode->pixel_density * new Vector2(mode->w, mode->h), SDL_GetWindowDisplayScale(Handle));
        }
    }

    public int RefreshRate
    {
        get
        {
            SDL_DisplayMode* mode = SDL_GetCurrentDisplayMode(SDL_GetDisplayForWindow(Handle));
            return mode is null || mode->refresh_rate <= 0 ? 60 : (int)MathF.Ceiling(mode->refresh_rate);
        }
    }

    /// <summary>Whether the player can type text. Only set while a text field is being edited, so that the system can offer its input methods.</summary>
    public bool AcceptsText
    {
        set
        {
            if (value == field)
                return;
            field = value;
            if (value)
                SDL_StartTextInput(Handle);
            else
                SDL_StopTextInput(Handle);
        }
    }

    /// <summary>
    /// Converts system coordinates to pixels from the bottom-left corner. System coordinates are measured from the top, in points that can be several pixels
    /// wide.
    /// </summary>
    public Vector2 ToPixels(float x, float y)
    {
        float density = SDL_GetWindowPixelDensity(Handle);
        return new(x * density, Size.Y - y * density);
    }

    public void Show() => SDL_ShowWindow(Handle);

    public void Hide() => SDL_HideWindow(Handle);

    /// <summary>Switches between full screen and a window, unless the window has a fixed size.</summary>
    public void ToggleFullScreen()
    {
        SDL_WindowFlags flags = SDL_GetWindowFlags(Handle);
        if ((flags & SDL_WindowFlags.SDL_WINDOW_RESIZABLE) != 0)
            SDL_SetWindowFullscreen(Handle, (flags & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) == 0);
    }

    public void Present()
    {
        Renderer.Flush();
        SDL_GL_SwapWindow(Handle);
    }

    public void BringToFront()
    {
        SDL_RestoreWindow(Handle);
        SDL_RaiseWindow(Handle);
    }

    public void Dispose()
    {
        Renderer.Dispose();
        SDL_GL_DestroyContext(_context);
        SDL_DestroyWindow(Handle);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_VIDEO);
    }

    static void Check(bool succeeded)
    {
        if (!succeeded)
            App.ExitWithMessage($"Can't open a window: {SDL_GetError()}.");
    }
}

using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Remembers where the player's window was and reopens it there.</summary>
sealed unsafe class WindowPlacement
{
    /// <summary>The prefix of all its keys in the <see cref="Prefs"/>.</summary>
    internal const string PrefsPrefix = "window";

    readonly SDL_Window* _window;
    State _state;

    /// <summary>The window must still be hidden, so nobody sees it jump.</summary>
    public WindowPlacement(Window window)
    {
        _window = window.Handle;
        _state = new(Prefs.Int("windowX"), Prefs.Int("windowY"), Prefs.Int("windowWidth"), Prefs.Int("windowHeight"), Prefs.Int("windowIsMaximised") != 0, Prefs.Int("windowIsFullScreen") != 0);
        if (_state.Width > 0 && IsReachable(_state))
        {
            SDL_SetWindowSize(_window, _state.Width, _state.Height);
            SDL_SetWindowPosition(_window, _state.X, _state.Y);
        }
        else if (_state.Width == 0)
            ScaleToDisplay();
        if (_state.IsMaximised)
            SDL_MaximizeWindow(_window);
        if (_state.IsFullScreen)
            SDL_SetWindowFullscreen(_window, true);
    }

    readonly record struct State(int X, int Y, int Width, int Height, bool IsMaximised, bool IsFullScreen);

    /// <summary>Called every frame. While the window fills the screen, keeps its previous size and position.</summary>
    public void SaveIfChanged()
    {
        SDL_WindowFlags flags = SDL_GetWindowFlags(_window);
        if ((flags & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0)
            return;
        State now = _state with { IsMaximised = (flags & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0, IsFullScreen = (flags & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0 };
        if (now is { IsMaximised: false, IsFullScreen: false })
        {
            int x, y, width, height;
            SDL_GetWindowPosition(_window, &x, &y);
            SDL_GetWindowSize(_window, &width, &height);
            now = now with { X = x, Y = y, Width = width, Height = height };
        }
        if (now == _state)
            return;
        _state = now;
        Prefs.Set("windowX", now.X);
        Prefs.Set("windowY", now.Y);
        Prefs.Set("windowWidth", now.Width);
        Prefs.Set("windowHeight", now.Height);
        Prefs.Set("windowIsMaximised", now.IsMaximised ? 1 : 0);
        Prefs.Set("windowIsFullScreen", now.IsFullScreen ? 1 : 0);
    }

    /// <summary>At the first start, enlarges the window by the display's scale factor, as far as there is room.</summary>
    void ScaleToDisplay()
    {
        SDL_Rect bounds;
        if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(_window), &bounds))
            return;
        float scale = SDL_GetWindowDisplayScale(_window) / SDL_GetWindowPixelDensity(_window);   // some systems already measure windows in scaled points
        Vector2 size = Math.Min(scale, 0.9f * Math.Min(bounds.w / StartOptions.DefaultSize.X, bounds.h / StartOptions.DefaultSize.Y)) * StartOptions.DefaultSize;
        if (size.X <= StartOptions.DefaultSize.X)
            return;
        SDL_SetWindowSize(_window, (int)size.X, (int)size.Y);
        SDL_SetWindowPosition(_window, (int)SDL_WINDOWPOS_CENTERED, (int)SDL_WINDOWPOS_CENTERED);
    }

    /// <summary>Returns whether the title bar is on a display. The one from last time may be gone.</summary>
    static bool IsReachable(State state)
    {
        SDL_Point bar = new() { x = state.X + state.Width / 2, y = state.Y };
        SDL_Rect screen;
        return SDL_GetDisplayBounds(SDL_GetDisplayForPoint(&bar), &screen)
            && bar.x >= screen.x && bar.x < screen.x + screen.w && bar.y >= screen.y && bar.y < screen.y + screen.h;
    }
}

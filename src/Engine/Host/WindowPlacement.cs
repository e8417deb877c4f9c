using System.Numerics;
using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Remembers where the player's window was and reopens it there.</summary>
sealed unsafe class WindowPlacement
{
    /// <summary>The prefix of this class's keys in the <see cref="Prefs"/>.</summary>
    internal const string PrefsPrefix = "window";

    readonly SDL_Window* _window;
    State _state;

    /// <summary>Restores the window's size and position. The window must still be hidden, so that the player doesn't see it jump.</summary>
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

    /// <summary>
    /// Saves the window's size and position if they have changed. While the window fills the screen, keeps the values from before. Called every frame.
    /// </summary>
    public void SaveIfChanged()
    {
        SDL_WindowFlags flags = SDL_GetWindowFlags(_window);
        if ((flags & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0)
            return;
        State newState = _state with { IsMaximised = (flags & SDL_WindowFlags.SDL_WINDOW_MAXIMIZED) != 0, IsFullScreen = (flags & SDL_WindowFlags.SDL_WINDOW_FULLSCREEN) != 0 };
        if (newState is { IsMaximised: false, IsFullScreen: false })
        {
            int x, y, width, height;
            SDL_GetWindowPosition(_window, &x, &y);
            SDL_GetWindowSize(_window, &width, &height);
            newState = newState with { X = x, Y = y, Width = width, Height = height };
        }
        if (newState == _state)
            return;
        _state = newState;
        Prefs.Set("windowX", newState.X);
        Prefs.Set("windowY", newState.Y);
        Prefs.Set("windowWidth", newState.Width);
        Prefs.Set("windowHeight", newState.Height);
        Prefs.Set("windowIsMaximised", newState.IsMaximised ? 1 : 0);
        Prefs.Set("windowIsFullScreen", newState.IsFullScreen ? 1 : 0);
    }

    /// <summary>On first launch, enlarges the window by the display's scale factor, but only as far as it still fits on the display. Shrinks the window if even the default size doesn't fit.</summary>
    void ScaleToDisplay()
    {
        SDL_Rect bounds;
        if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(_window), &bounds))
            return;
        float scale = Math.Max(1, SDL_GetWindowDisplayScale(_window) / SDL_GetWindowPixelDensity(_window));   // some systems already measure windows in scaled points
        float maxScale = Math.Min(bounds.w / StartOptions.DefaultSize.X, 0.9f * bounds.h / StartOptions.DefaultSize.Y);   // leaves room for the title bar
        Vector2 size = Math.Min(scale, maxScale) * StartOptions.DefaultSize;
        if (size == StartOptions.DefaultSize)
            return;
        SDL_SetWindowSize(_window, (int)size.X, (int)size.Y);
        SDL_SetWindowPosition(_window, (int)SDL_WINDOWPOS_CENTERED, (int)SDL_WINDOWPOS_CENTERED);
    }

    /// <summary>Returns whether the title bar would be on a display. The display the window was on may have been disconnected.</summary>
    static bool IsReachable(State state)
    {
        SDL_Point titleBar = new() { x = state.X + state.Width / 2, y = state.Y };
        SDL_Rect display;
        return SDL_GetDisplayBounds(SDL_GetDisplayForPoint(&titleBar), &display)
            && titleBar.x >= display.x && titleBar.x < display.x + display.w && titleBar.y >= display.y && titleBar.y < display.y + display.h;
    }
}

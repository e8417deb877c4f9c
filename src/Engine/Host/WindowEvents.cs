using SDL;
using static SDL.SDL3;

namespace Engine;

/// <summary>Passes the system's window, mouse, keyboard and touch events on to the engine.</summary>
sealed unsafe class WindowEvents(Window window)
{
    /// <summary>The keys the keypad sends without Num Lock, in the order 1 to 9, 0 and the decimal point.</summary>
    static readonly Key[] NumpadWithoutNumLock = [Key.End, Key.Down, Key.PageDown, Key.Left, (Key)SDL_Scancode.SDL_SCANCODE_KP_5, Key.Right, Key.Home, Key.Up, Key.PageUp, Key.Insert, Key.Delete];

    /// <summary>The system's ID of each finger, indexed by finger number. Null if the number is free. Number 0 always belongs to the mouse.</summary>
    readonly List<SDL_FingerID?> _fingers = [default(SDL_FingerID)];

    public bool IsMinimised { get; private set; }

    public void Poll(InputQueue input)
    {
        SDL_Event e;
        while (SDL_PollEvent(&e))
            Handle(e, input);
        bool isMinimised = (SDL_GetWindowFlags(window.Handle) & SDL_WindowFlags.SDL_WINDOW_MINIMIZED) != 0;
        if (isMinimised != IsMinimised)
            input.SetMinimised(IsMinimised = isMinimised);
    }

    void Handle(in SDL_Event e, InputQueue input)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT: App.Quit(); break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED: input.SetFocus(true); break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST: input.SetFocus(false); break;
            case SDL_EventType.SDL_EVENT_DROP_FILE or SDL_EventType.SDL_EVENT_DROP_TEXT: App.OpenRequests.Add(PtrToStringUTF8(e.drop.data)!); break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when IsFullScreenShortcut(e.key): if (!e.key.repeat) window.ToggleFullScreen(); break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN when e.key.repeat: input.Repeat(GetKey(e.key), GetLetter(e.key)); break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN: PressKey(e.key, input); break;
            case SDL_EventType.SDL_EVENT_KEY_UP: input.SetKey(GetKey(e.key), false, GetLetter(e.key)); break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT: input.Type(PtrToStringUTF8(e.text.text)!); break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL: input.Wheel(new(e.wheel.x, e.wheel.y)); break;
            // touches also arrive as mouse events, which are ignored
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION when e.motion.which != SDL_TOUCH_MOUSEID: input.Finger(0, TouchPhase.Moved, window.ToPixels(e.motion.x, e.motion.y)); break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN or SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.which != SDL_TOUCH_MOUSEID: HandleButton(e.button, input); break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN: HandleFinger(e.tfinger, TouchPhase.Began, input); break;
            case SDL_EventType.SDL_EVENT_FINGER_MOTION: HandleFinger(e.tfinger, TouchPhase.Moved, input); break;
            case SDL_EventType.SDL_EVENT_FINGER_UP: HandleFinger(e.tfinger, TouchPhase.Ended, input); break;
            case SDL_EventType.SDL_EVENT_FINGER_CANCELED: HandleFinger(e.tfinger, TouchPhase.Cancelled, input); break;
        }
    }

    /// <summary>
    /// Presses a key together with Ctrl and Shift if they apply to it. With sticky keys, they have already been released, and Caps Lock can be set to work as Ctrl.
    /// </summary>
    internal static void PressKey(SDL_KeyboardEvent e, InputQueue input)
    {
        SDLBool* isDown = SDL_GetKeyboardState(null);
        bool needsCtrl = (e.mod & SDL_Keymod.SDL_KMOD_CTRL) != 0 && !isDown[(int)Key.LeftControl] && !isDown[(int)Key.RightControl];
        bool needsShift = (e.mod & SDL_Keymod.SDL_KMOD_SHIFT) != 0 && !isDown[(int)Key.LeftShift] && !isDown[(int)Key.RightShift];
        if (needsCtrl)
            input.SetKey(Key.LeftControl, true);
        if (needsShift)
            input.SetKey(Key.LeftShift, true);
        input.SetKey(GetKey(e), true, GetLetter(e));
        if (needsCtrl)
            input.SetKey(Key.LeftControl, false);
        if (needsShift)
            input.SetKey(Key.LeftShift, false);
    }

    /// <summary>
    /// Returns the key that was pressed. Keypad keys are converted to the main key with the same function: Enter always, and the arrows and the like only
    /// without Num Lock.
    /// </summary>
    internal static Key GetKey(SDL_KeyboardEvent e) => e.scancode switch
    {
        SDL_Scancode.SDL_SCANCODE_KP_ENTER => Key.Enter,
        >= SDL_Scancode.SDL_SCANCODE_KP_1 and <= SDL_Scancode.SDL_SCANCODE_KP_PERIOD when (e.mod & SDL_Keymod.SDL_KMOD_NUM) == 0 && !OperatingSystem.IsMacOS() => NumpadWithoutNumLock[e.scancode - SDL_Scancode.SDL_SCANCODE_KP_1],
        _ => (Key)e.scancode,
    };

    /// <summary>Returns the letter, digit, * or # a key types, or null if it types anything else. Without one, shortcuts go by the key's position.</summary>
    internal static char? GetLetter(SDL_KeyboardEvent e) => e.key switch
    {
        >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z => (char)('A' + (e.key - SDL_Keycode.SDLK_A)),
        SDL_Keycode.SDLK_KP_MULTIPLY => '*',
        SDL_Keycode.SDLK_KP_0 => '0',
        >= SDL_Keycode.SDLK_KP_1 and <= SDL_Keycode.SDLK_KP_9 => (char)('1' + (e.key - SDL_Keycode.SDLK_KP_1)),
        _ => (uint)SDL_GetKeyFromScancode(e.scancode, e.mod, false) is (>= '0' and <= '9' or '*' or '#') and var sign ? (char)sign : null,
    };

    /// <summary>Returns the character printed on a key, or null if there is none or it isn't Latin.</summary>
    internal static char? GetLabel(SDL_Keycode key) => (uint)key is > ' ' and < 127 or > 160 and < 0x250 ? char.ToUpperInvariant((char)key) : null;

    static bool IsFullScreenShortcut(SDL_KeyboardEvent e) =>
        (Key)e.scancode is Key.F11 || (Key)e.scancode is Key.Enter && (e.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;

    void HandleButton(SDL_MouseButtonEvent e, InputQueue input)
    {
        if (e.Button == SDLButton.SDL_BUTTON_LEFT)
            input.Finger(0, e.down ? TouchPhase.Began : TouchPhase.Ended, window.ToPixels(e.x, e.y));
        else
            input.MouseButton(e.Button switch { SDLButton.SDL_BUTTON_RIGHT => 1, SDLButton.SDL_BUTTON_MIDDLE => 2, _ => e.button - 1 }, e.down);
    }

    /// <summary>
    /// Passes on a touch. Each finger gets the lowest free number, because the system's IDs can be anything. Fingers on a touchpad only move the mouse.
    /// </summary>
    void HandleFinger(SDL_TouchFingerEvent e, TouchPhase phase, InputQueue input)
    {
        if (SDL_GetTouchDeviceType(e.touchID) is SDL_TouchDeviceType.SDL_TOUCH_DEVICE_INDIRECT_ABSOLUTE or SDL_TouchDeviceType.SDL_TOUCH_DEVICE_INDIRECT_RELATIVE)
            return;
        int number = _fingers.IndexOf(e.fingerID);
        if (number < 0 && phase == TouchPhase.Began)
            number = _fingers.IndexOf(null);
        if (number < 0)
        {
            number = _fingers.Count;
            _fingers.Add(null);
        }
        _fingers[number] = phase is TouchPhase.Ended or TouchPhase.Cancelled ? null : e.fingerID;
        input.Finger(number, phase, new(e.x * window.Size.X, (1 - e.y) * window.Size.Y));
    }
}

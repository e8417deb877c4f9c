namespace Engine;

/// <summary>Pointer, touches and keys as they stand in this frame.</summary>
public static class Input
{
    static Switches Keys = new(), Buttons = new();
    static Fingers Fingers = new();
    static double _pressed;

    /// <summary>Where the host writes what happens.</summary>
    public static InputState State { get; private set; } = new();
    public static Pointer Pointer { get; private set; } = new();

    /// <summary>The left mouse button is finger 0, real fingers count from 1.</summary>
    public static ReadOnlySpan<Touch> Touches => Fingers.Touches;

    public static bool Pressed(Key key) => Keys.Pressed((int)key);
    public static bool Held(Key key) => Keys.Held((int)key);
    public static bool Released(Key key) => Keys.Released((int)key);

    /// <summary>By what stands on the key: a capital letter, whether with Shift or without, a digit, * or #.</summary>
    public static bool Pressed(char letter)
    {
        foreach (InputState.Event e in State.Events)
            if (e.Kind == InputState.EventKind.KeyDown && e.Letter == letter && Keys.Pressed(e.Number))
                return true;
        return false;
    }

    /// <summary>0 is the left button, 1 the right one, 2 the middle one.</summary>
    public static bool MouseHeld(int button) => button == 0 ? Fingers.IsDown(0) : Buttons.Held(button);

    /// <summary>Only in the frame in which it went down; for the left one ask the pointer.</summary>
    public static bool MousePressed(int button) => Buttons.Pressed(button);

    /// <summary>Any key, any button or a finger went down in this frame.</summary>
    public static bool AnyPressed => State.Events.Exists(static e => e.Kind is InputState.EventKind.KeyDown or InputState.EventKind.ButtonDown or InputState.EventKind.FingerDown);

    /// <summary>The same, and it is still down.</summary>
    public static bool AnyHeld => Keys.AnyHeld || Buttons.AnyHeld || Touches.Length > 0;

    /// <summary>In real seconds: how long nothing had gone down before what went down last.</summary>
    public static double Pause { get; private set; }

    /// <summary>Set while a text field is edited: keys then go to it alone, except Escape, Tab and F1 to F12.</summary>
    public static bool IsTyping
    {
        get;
        internal set
        {
            if (value && !field)
                State.LoseKeys();
            field = value;
        }
    }

    [AtStart]
    static void Begin()
    {
        (State, Pointer, IsTyping) = (new(), new(), false);
        (Keys, Buttons, Fingers) = (new(), new(), new());
        _pressed = double.NegativeInfinity;
        Loop.At(FrameStep.Input, ReadEvents);
    }

    static void ReadEvents()
    {
        Keys.NextFrame();
        Buttons.NextFrame();
        Fingers.NextFrame();
        Pointer.Wheel = 0;
        State.Events.Clear();
        while (State.Coming.TryPeek(out InputState.Event next) && Take(next))
            State.Events.Add(State.Coming.Dequeue());
        Pointer.Follow(Fingers);
        if (AnyPressed)
            (Pause, _pressed) = (Clock.RealNow - _pressed, Clock.RealNow);
    }

    /// <summary>False if it would hide what happened earlier in this frame: it then waits for the next one, with all that follows.</summary>
    static bool Take(InputState.Event e)
    {
        switch (e.Kind)
        {
            case InputState.EventKind.FingerDown: return Fingers.Down(e.Number, e.At);
            case InputState.EventKind.FingerMove:
                if (e.Number == 0)
                    Pointer.Hover(e.At);
                return Fingers.Move(e.Number, e.At);
            case InputState.EventKind.FingerUp: return Fingers.End(e.Number, TouchPhase.Ended, e.At);
            case InputState.EventKind.FingerLost: return Fingers.End(e.Number, TouchPhase.Cancelled, e.At);
            case InputState.EventKind.ButtonDown: return Buttons.Set(e.Number, true);
            case InputState.EventKind.ButtonUp: return Buttons.Set(e.Number, false);
            case InputState.EventKind.KeyDown: return IsTyping && (Key)e.Number is not (Key.Escape or Key.Tab or >= Key.F1 and <= Key.F12) || Keys.Set(e.Number, true);
            case InputState.EventKind.KeyUp: return Keys.Set(e.Number, false);
            case InputState.EventKind.KeysLost: return Keys.ReleaseAll();
            case InputState.EventKind.Wheel: Pointer.Wheel += e.At.Y; return true;
            case InputState.EventKind.FocusLost: return Fingers.CancelAll() && Buttons.ReleaseAll() && Keys.ReleaseAll();
            default: return true;
        }
    }
}

namespace Engine;

/// <summary>Pointer, touches and keys as they stand in this frame.</summary>
public static class Input
{
    static ButtonTracker Keys = new(), Buttons = new();
    static TouchTracker TouchTracker = new();
    static double _lastPress;

    /// <summary>Where the host writes what happens.</summary>
    public static InputQueue Queue { get; private set; } = new();
    public static Pointer Pointer { get; private set; } = new();

    /// <summary>The left mouse button is finger 0, real fingers count from 1.</summary>
    public static ReadOnlySpan<Touch> Touches => TouchTracker.Touches;

    public static bool Pressed(Key key) => Keys.Pressed((int)key);
    public static bool Held(Key key) => Keys.Held((int)key);
    public static bool Released(Key key) => Keys.Released((int)key);

    /// <summary>By what stands on the key: a capital letter, whether with Shift or without, a digit, * or #.</summary>
    public static bool Pressed(char letter)
    {
        foreach (InputQueue.Event e in Queue.Events)
            if (e.Kind == InputQueue.EventKind.KeyDown && e.Letter == letter && Keys.Pressed(e.Number))
                return true;
        return false;
    }

    /// <summary>0 is the left button, 1 the right one, 2 the middle one.</summary>
    public static bool MouseHeld(int button) => button == 0 ? TouchTracker.IsDown(0) : Buttons.Held(button);

    /// <summary>Only in the frame in which it went down; for the left one ask the pointer.</summary>
    public static bool MousePressed(int button) => Buttons.Pressed(button);

    /// <summary>Any key, any button or a finger went down in this frame.</summary>
    public static bool AnyPressed => Queue.Events.Exists(static e => e.Kind is InputQueue.EventKind.KeyDown or InputQueue.EventKind.ButtonDown or InputQueue.EventKind.FingerDown);

    /// <summary>The same, and it is still down.</summary>
    public static bool AnyHeld => Keys.AnyHeld || Buttons.AnyHeld || Touches.Length > 0;

    /// <summary>In real seconds: how long nothing had gone down before what went down last.</summary>
    public static double IdleBeforePress { get; private set; }

    /// <summary>Set while a text field is edited: keys then go to it alone, except Escape, Tab and F1 to F12.</summary>
    public static bool IsTyping
    {
        get;
        internal set
        {
            if (value && !field)
                Queue.ReleaseKeys();
            field = value;
        }
    }

    [AtStart]
    static void Begin()
    {
        (Queue, Pointer, IsTyping) = (new(), new(), false);
        (Keys, Buttons, TouchTracker) = (new(), new(), new());
        _lastPress = double.NegativeInfinity;
        Loop.At(FrameStep.Input, ReadEvents);
    }

    static void ReadEvents()
    {
        Keys.NextFrame();
        Buttons.NextFrame();
        TouchTracker.NextFrame();
        Pointer.Wheel = 0;
        Queue.Events.Clear();
        while (Queue.Pending.TryPeek(out InputQueue.Event next) && TryApply(next))
            Queue.Events.Add(Queue.Pending.Dequeue());
        Pointer.Update(TouchTracker);
        if (AnyPressed)
            (IdleBeforePress, _lastPress) = (Clock.RealNow - _lastPress, Clock.RealNow);
    }

    /// <summary>False if it would hide what happened earlier in this frame: it then waits for the next one, with all that follows.</summary>
    static bool TryApply(InputQueue.Event e)
    {
        switch (e.Kind)
        {
            case InputQueue.EventKind.FingerDown: return TouchTracker.Begin(e.Number, e.At);
            case InputQueue.EventKind.FingerMove:
                if (e.Number == 0)
                    Pointer.Hover(e.At);
                return TouchTracker.Move(e.Number, e.At);
            case InputQueue.EventKind.FingerUp: return TouchTracker.End(e.Number, TouchPhase.Ended, e.At);
            case InputQueue.EventKind.FingerCancelled: return TouchTracker.End(e.Number, TouchPhase.Cancelled, e.At);
            case InputQueue.EventKind.ButtonDown: return Buttons.Set(e.Number, true);
            case InputQueue.EventKind.ButtonUp: return Buttons.Set(e.Number, false);
            case InputQueue.EventKind.KeyDown: return IsTyping && (Key)e.Number is not (Key.Escape or Key.Tab or >= Key.F1 and <= Key.F12) || Keys.Set(e.Number, true);
            case InputQueue.EventKind.KeyUp: return Keys.Set(e.Number, false);
            case InputQueue.EventKind.KeysReleased: return Keys.ReleaseAll();
            case InputQueue.EventKind.Wheel: Pointer.Wheel += e.At.Y; return true;
            case InputQueue.EventKind.FocusLost: return TouchTracker.CancelAll() && Buttons.ReleaseAll() && Keys.ReleaseAll();
            default: return true;
        }
    }
}

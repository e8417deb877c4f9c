namespace Engine;

/// <summary>The state of the pointer, touches and keys in the current frame.</summary>
public static class Input
{
    static ButtonTracker Keys = new(), Buttons = new();
    static TouchTracker TouchTracker = new();
    static double _lastPressTime;

    /// <summary>The window's events, added by the host.</summary>
    public static InputQueue Queue { get; private set; } = new();
    public static Pointer Pointer { get; private set; } = new();

    /// <summary>The current touches. Finger 0 is the left mouse button; real fingers begin at 1.</summary>
    public static ReadOnlySpan<Touch> Touches => TouchTracker.Touches;

    public static bool Pressed(Key key) => Keys.Pressed((int)key);
    public static bool Held(Key key) => Keys.Held((int)key);
    public static bool Released(Key key) => Keys.Released((int)key);

    /// <summary>Returns whether the key with this character on it went down in this frame: a capital letter (with or without Shift), a digit, * or #.</summary>
    public static bool Pressed(char letter)
    {
        foreach (InputQueue.Event e in Queue.Events)
            if (e.Kind == InputQueue.EventKind.KeyDown && e.Letter == letter && Keys.Pressed(e.Number))
                return true;
        return false;
    }

    /// <summary>Returns whether a mouse button is down: 0 is the left one, 1 the right one and 2 the middle one.</summary>
    public static bool MouseHeld(int button) => button == 0 ? TouchTracker.IsDown(0) : Buttons.Held(button);

    /// <summary>Returns whether the button went down in this frame. For the left button, use the <see cref="Pointer"/>.</summary>
    public static bool MousePressed(int button) => Buttons.Pressed(button);

    /// <summary>Whether any key, button or finger went down in this frame.</summary>
    public static bool AnyPressed => Queue.Events.Exists(static e => e.Kind is InputQueue.EventKind.KeyDown or InputQueue.EventKind.ButtonDown or InputQueue.EventKind.FingerDown);

    /// <summary>Whether any key, button or finger is down.</summary>
    public static bool AnyHeld => Keys.AnyHeld || Buttons.AnyHeld || Touches.Length > 0;

    /// <summary>How long nothing had been pressed before the latest press, in seconds (real time).</summary>
    public static double IdleTimeBeforePress { get; private set; }

    /// <summary>Whether a text field is being edited. It receives all keys except Escape, Tab and F1 to F12.</summary>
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
        _lastPressTime = double.NegativeInfinity;
        Loop.AddCallback(FrameStep.Input, ReadEvents);
    }

    static void ReadEvents()
    {
        Keys.NextFrame();
        Buttons.NextFrame();
        TouchTracker.NextFrame();
        Pointer.Wheel = 0;
        Queue.Events.Clear();
        while (Queue.Pending.TryPeek(out InputQueue.Event nextEvent) && TryApply(nextEvent))
            Queue.Events.Add(Queue.Pending.Dequeue());
        Pointer.Update(TouchTracker);
        if (AnyPressed)
            (IdleTimeBeforePress, _lastPressTime) = (Clock.RealNow - _lastPressTime, Clock.RealNow);
    }

    /// <summary>
    /// Applies an event. Returns false if the event would hide an earlier one in the same frame. The event and all later ones then wait for the next frame.
    /// </summary>
    static bool TryApply(InputQueue.Event e)
    {
        switch (e.Kind)
        {
            case InputQueue.EventKind.FingerDown: return TouchTracker.Begin(e.Number, e.Position);
            case InputQueue.EventKind.FingerMove:
                if (e.Number == 0)
                    Pointer.Hover(e.Position);
                return TouchTracker.Move(e.Number, e.Position);
            case InputQueue.EventKind.FingerUp: return TouchTracker.End(e.Number, TouchPhase.Ended, e.Position);
            case InputQueue.EventKind.FingerCancelled: return TouchTracker.End(e.Number, TouchPhase.Cancelled, e.Position);
            case InputQueue.EventKind.ButtonDown: return Buttons.Set(e.Number, true);
            case InputQueue.EventKind.ButtonUp: return Buttons.Set(e.Number, false);
            case InputQueue.EventKind.KeyDown: return IsTyping && (Key)e.Number is not (Key.Escape or Key.Tab or >= Key.F1 and <= Key.F12) || Keys.Set(e.Number, true);
            case InputQueue.EventKind.KeyUp: return Keys.Set(e.Number, false);
            case InputQueue.EventKind.KeysReleased: return Keys.ReleaseAll();
            case InputQueue.EventKind.Wheel: Pointer.Wheel += e.Position.Y; return true;
            case InputQueue.EventKind.FocusLost: return TouchTracker.CancelAll() && Buttons.ReleaseAll() && Keys.ReleaseAll();
            default: return true;
        }
    }
}

using System.Numerics;

namespace Engine;

public enum TouchPhase { Began, Moved, Still, Ended, Cancelled }

/// <summary>What happened at the window since the last frame, in order. Written by a window, a script or a test; read by Input and the UI.</summary>
public sealed class InputState
{
    public readonly record struct Event(EventKind Kind, int Number = 0, Vector2 At = default, string? Text = null);

    public enum EventKind { FingerDown, FingerMove, FingerUp, FingerLost, ButtonDown, ButtonUp, Wheel, KeyDown, KeyUp, Text, FocusLost, FocusGained, Minimised, Restored }

    internal readonly List<Event> Events = [];

    /// <summary>Finger 0 is the mouse with its left button; positions are pixels from the bottom-left corner.</summary>
    public void Finger(int finger, TouchPhase phase, Vector2 at) => Events.Add(new(phase switch
    {
        TouchPhase.Began => EventKind.FingerDown,
        TouchPhase.Ended => EventKind.FingerUp,
        TouchPhase.Cancelled => EventKind.FingerLost,
        _ => EventKind.FingerMove,
    }, finger, at));

    public void MouseButton(int button, bool down) => Events.Add(new(down ? EventKind.ButtonDown : EventKind.ButtonUp, button));
    public void Wheel(Vector2 notches) => Events.Add(new(EventKind.Wheel, At: notches));
    public void Press(Key key, bool down) => Events.Add(new(down ? EventKind.KeyDown : EventKind.KeyUp, (int)key));
    public void Type(string text) => Events.Add(new(EventKind.Text, Text: text));
    public void Focus(bool has) => Events.Add(new(has ? EventKind.FocusGained : EventKind.FocusLost));
    public void Pause(bool minimised) => Events.Add(new(minimised ? EventKind.Minimised : EventKind.Restored));
}

using System.Numerics;

namespace Engine;

/// <summary>Queues the window's events in order. Filled by a window, a script or a test, and read by <see cref="Input"/> and the UI.</summary>
public sealed class InputQueue
{
    public enum EventKind { FingerDown, FingerMove, FingerUp, FingerCancelled, ButtonDown, ButtonUp, Wheel, KeyDown, KeyRepeat, KeyUp, KeysReleased, Text, FocusLost, FocusGained, Minimised, Restored }

    public readonly record struct Event(EventKind Kind, int Number = 0, Vector2 At = default, string? Text = null, char Letter = default);

    /// <summary>Events no frame has processed yet.</summary>
    internal readonly Queue<Event> Pending = new();

    /// <summary>The events of the current frame.</summary>
    internal readonly List<Event> Events = [];

    /// <summary>Finger 0 is the mouse and its left button. Positions are in pixels from the bottom-left corner.</summary>
    public void Finger(int finger, TouchPhase phase, Vector2 at) => Add(phase switch
    {
        TouchPhase.Began => EventKind.FingerDown,
        TouchPhase.Ended => EventKind.FingerUp,
        TouchPhase.Cancelled => EventKind.FingerCancelled,
        _ => EventKind.FingerMove,
    }, finger, at);

    /// <summary>1 is the right button, 2 the middle one. The left one is finger 0.</summary>
    public void MouseButton(int button, bool down) => Add(down ? EventKind.ButtonDown : EventKind.ButtonUp, button);
    public void Wheel(Vector2 notches) => Add(EventKind.Wheel, at: notches);

    /// <summary>'letter' is the character on the key, which depends on the keyboard layout. By default, the US layout is assumed.</summary>
    public void Press(Key key, bool down, char? letter = null) => Add(down ? EventKind.KeyDown : EventKind.KeyUp, (int)key, letter: letter ?? UsLetter(key));

    /// <summary>Reports that a key is being held down, which repeats it in text fields.</summary>
    public void Repeat(Key key, char? letter = null) => Add(EventKind.KeyRepeat, (int)key, letter: letter ?? UsLetter(key));
    internal void ReleaseKeys() => Add(EventKind.KeysReleased);
    public void Type(string text) => Add(EventKind.Text, text: text);
    public void Focus(bool has) => Add(has ? EventKind.FocusGained : EventKind.FocusLost);
    public void Pause(bool minimised) => Add(minimised ? EventKind.Minimised : EventKind.Restored);

    static char UsLetter(Key key) => key switch
    {
        >= Key.A and <= Key.Z => (char)('A' + (key - Key.A)),
        >= Key.D1 and <= Key.D9 => (char)('1' + (key - Key.D1)),
        Key.D0 => '0',
        _ => default,
    };

    void Add(EventKind kind, int number = 0, Vector2 at = default, string? text = null, char letter = default) => Pending.Enqueue(new(kind, number, at, text, letter));
}

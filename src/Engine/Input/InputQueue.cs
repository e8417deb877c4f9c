using System.Numerics;

namespace Engine;

/// <summary>Queues the window's events in order. A window, a script or a test adds them, and <see cref="Input"/> and the UI read them.</summary>
public sealed class InputQueue
{
    public enum EventKind { FingerDown, FingerMove, FingerUp, FingerCancelled, ButtonDown, ButtonUp, Wheel, KeyDown, KeyRepeat, KeyUp, KeysReleased, Text, FocusLost, FocusGained, Minimised, Restored }

    public readonly record struct Event(EventKind Kind, int Number = 0, Vector2 Position = default, string? Text = null, char Letter = default);

    /// <summary>The events no frame has processed yet.</summary>
    internal readonly Queue<Event> Pending = new();

    /// <summary>The events of the current frame.</summary>
    internal readonly List<Event> Events = [];

    /// <summary>
    /// Reports that a finger has moved, touched down or been lifted. Finger 0 is the mouse with its left button. Positions are in pixels from the bottom-left
    /// corner.
    /// </summary>
    public void Finger(int finger, TouchPhase phase, Vector2 position) => Add(phase switch
    {
        TouchPhase.Began => EventKind.FingerDown,
        TouchPhase.Ended => EventKind.FingerUp,
        TouchPhase.Cancelled => EventKind.FingerCancelled,
        _ => EventKind.FingerMove,
    }, finger, position);

    /// <summary>Reports that a mouse button was pressed or released: 1 is the right one, 2 the middle one. The left one is finger 0.</summary>
    public void MouseButton(int button, bool isDown) => Add(isDown ? EventKind.ButtonDown : EventKind.ButtonUp, button);
    public void Wheel(Vector2 notches) => Add(EventKind.Wheel, at: notches);

    /// <summary>Reports that a key was pressed or released. `letter` is the character on the key; if it is missing, the US layout is assumed.</summary>
    public void SetKey(Key key, bool isDown, char? letter = null) => Add(isDown ? EventKind.KeyDown : EventKind.KeyUp, (int)key, letter: letter ?? GetUsLetter(key));

    /// <summary>Reports that a key is still being held down, which repeats it in text fields.</summary>
    public void Repeat(Key key, char? letter = null) => Add(EventKind.KeyRepeat, (int)key, letter: letter ?? GetUsLetter(key));
    internal void ReleaseKeys() => Add(EventKind.KeysReleased);
    public void Type(string text) => Add(EventKind.Text, text: text);
    public void SetFocus(bool hasFocus) => Add(hasFocus ? EventKind.FocusGained : EventKind.FocusLost);
    public void SetMinimised(bool isMinimised) => Add(isMinimised ? EventKind.Minimised : EventKind.Restored);

    static char GetUsLetter(Key key) => key switch
    {
        >= Key.A and <= Key.Z => (char)('A' + (key - Key.A)),
        >= Key.D1 and <= Key.D9 => (char)('1' + (key - Key.D1)),
        Key.D0 => '0',
        _ => default,
    };

    void Add(EventKind kind, int number = 0, Vector2 at = default, string? text = null, char letter = default) => Pending.Enqueue(new(kind, number, at, text, letter));
}

using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>
/// Tracks the current touches. Short taps don't get lost, because a finger can't touch down and be lifted in the same frame: methods return false if an event
/// has to wait for the next one.
/// </summary>
sealed class TouchTracker
{
    readonly List<Touch> _touches = [];

    public Span<Touch> Touches => CollectionsMarshal.AsSpan(_touches);

    public bool IsDown(int finger) => Find(finger) is { IsDown: true };

    public Touch? Find(int finger)
    {
        foreach (Touch touch in Touches)
            if (touch.Finger == finger)
                return touch;
        return null;
    }

    public void NextFrame()
    {
        _touches.RemoveAll(static t => !t.IsDown);
        foreach (ref Touch touch in Touches)
            touch = touch with { Phase = TouchPhase.Still };
    }

    public bool Begin(int finger, Vector2 position)
    {
        if (Find(finger) is { } existing)
            return existing.IsDown;
        _touches.Add(new(finger, TouchPhase.Began, position, position));
        return true;
    }

    public bool Move(int finger, Vector2 position)
    {
        foreach (ref Touch touch in Touches)
        {
            if (touch.Finger != finger)
                continue;
            if (!touch.IsDown)
                return false;
            touch = touch with { Phase = touch.Phase == TouchPhase.Began ? TouchPhase.Began : TouchPhase.Moved, Position = position };
        }
        return true;
    }

    public bool End(int finger, TouchPhase phase, Vector2 position)
    {
        foreach (ref Touch touch in Touches)
        {
            if (touch.Finger != finger || !touch.IsDown)
                continue;
            if (touch.Phase == TouchPhase.Began)
                return false;
            touch = touch with { Phase = phase, Position = position };
        }
        return true;
    }

    public bool CancelAll()
    {
        foreach (Touch touch in Touches)
            if (touch.Phase == TouchPhase.Began)
                return false;
        foreach (Touch touch in Touches)
            End(touch.Finger, TouchPhase.Cancelled, touch.Position);
        return true;
    }
}

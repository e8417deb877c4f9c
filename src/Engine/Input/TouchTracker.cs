using System.Numerics;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Tracks the current touches. A finger can't touch down and be lifted in the same frame, so short taps don't get lost.</summary>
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

    /// <summary>Like the methods below, returns false if the event has to wait for the next frame.</summary>
    public bool Begin(int finger, Vector2 at)
    {
        if (Find(finger) is { } existing)
            return existing.IsDown;
        _touches.Add(new(finger, TouchPhase.Began, at, at));
        return true;
    }

    public bool Move(int finger, Vector2 to)
    {
        foreach (ref Touch touch in Touches)
        {
            if (touch.Finger != finger)
                continue;
            if (!touch.IsDown)
                return false;
            touch = touch with { Phase = touch.Phase == TouchPhase.Began ? TouchPhase.Began : TouchPhase.Moved, Position = to };
        }
        return true;
    }

    public bool End(int finger, TouchPhase phase, Vector2 at)
    {
        foreach (ref Touch touch in Touches)
        {
            if (touch.Finger != finger || !touch.IsDown)
                continue;
            if (touch.Phase == TouchPhase.Began)
                return false;
            touch = touch with { Phase = phase, Position = at };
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

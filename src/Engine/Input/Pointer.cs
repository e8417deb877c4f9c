using System.Numerics;

namespace Engine;

/// <summary>The mouse or the first finger.</summary>
public sealed class Pointer
{
    const double DoubleClickTime = 0.4;   // seconds, real time
    const float DoubleClickDistance = 0.04f;   // fraction of the window's shorter side

    (double Time, Vector2 Position) _lastPress = (double.NegativeInfinity, default);

    /// <summary>The finger the pointer is tracking, or 0 for the mouse.</summary>
    internal int Finger { get; private set; }

    /// <summary>The position in pixels from the window's bottom-left corner.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>Where the button or finger last went down. <see cref="Position"/> may already have changed in the same frame.</summary>
    public Vector2 Start { get; private set; }

    /// <summary>Whether the button or finger went down in this frame.</summary>
    public bool Pressed { get; private set; }
    public bool Held { get; private set; }

    /// <summary>How many times the pointer has been pressed in quick succession in the same place.</summary>
    public int ClickCount { get; private set; }

    /// <summary>Whether the latest press was the second one of a double-click.</summary>
    public bool IsDoubleClick => ClickCount > 0 && ClickCount % 2 == 0;

    /// <summary>Whether the button or finger went up in this frame, or was cancelled, e.g. because the window lost focus.</summary>
    public bool Released { get; private set; }

    /// <summary>Wheel notches in this frame, positive upwards. 0 if the UI has already used them.</summary>
    public float Wheel { get; internal set; }

    /// <summary>Whether the pointer is over the UI, which sets this every frame.</summary>
    public bool IsOverUi { get; internal set
        {
            field = value;
            UsesUi = value && (UsesUi || Pressed);
        }
    }

    /// <summary>Whether the pointer has pressed something in the UI and hasn't left the UI since.</summary>
    public bool UsesUi { get; private set; }

    /// <summary>Moves the pointer along with the mouse while nothing is pressed.</summary>
    internal void Hover(Vector2 position)
    {
        if (!Held)
            (Finger, Position) = (0, position);
    }

    /// <summary>Tracks one finger until it is lifted, then the next one that touches down.</summary>
    internal void Update(TouchTracker touches)
    {
        if (touches.Find(Finger) is null)
            foreach (Touch touch in touches.Touches)
                if (touch.Phase == TouchPhase.Began)
                {
                    Finger = touch.Finger;
                    break;
                }
        Touch? trackedTouch = touches.Find(Finger);
        (Pressed, Held, Released) = (trackedTouch is { Phase: TouchPhase.Began }, trackedTouch is { IsDown: true }, trackedTouch is { IsDown: false });
        (Position, Start) = (trackedTouch?.Position ?? Position, trackedTouch?.Start ?? Start);
        if (!Pressed)
            return;
        bool isRepeated = Clock.RealNow < _lastPress.Time + DoubleClickTime && Vector2.Distance(Position, _lastPress.Position) < DoubleClickDistance * Math.Min(Loop.Host.Size.X, Loop.Host.Size.Y);
        ClickCount = isRepeated ? ClickCount + 1 : 1;
        _lastPress = (Clock.RealNow, Position);
    }
}

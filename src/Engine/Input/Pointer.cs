using System.Numerics;

namespace Engine;

/// <summary>The mouse, or the first finger.</summary>
public sealed class Pointer
{
    int _finger;

    /// <summary>In pixels from the bottom-left corner of the window.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>Only in the frame in which it went down.</summary>
    public bool Pressed { get; private set; }
    public bool Held { get; private set; }

    /// <summary>Only in the frame in which it went up, or was lost with the window's focus.</summary>
    public bool Released { get; private set; }

    /// <summary>Notches in this frame, up is positive; 0 where the UI took it.</summary>
    public float Wheel { get; internal set; }

    /// <summary>As the UI found it in this frame.</summary>
    public bool IsOverUi
    {
        get;
        internal set
        {
            field = value;
            UsesUi = value && (UsesUi || Pressed);
        }
    }

    /// <summary>Whether it has pressed something in the UI and hasn't left the UI since.</summary>
    public bool UsesUi { get; private set; }

    /// <summary>The mouse moves without a button, while no finger leads.</summary>
    internal void Hover(Vector2 at)
    {
        if (!Held)
            (_finger, Position) = (0, at);
    }

    /// <summary>It stays with its finger until that one is gone, then takes the next that comes down.</summary>
    internal void Update(TouchTracker touches)
    {
        if (touches.Find(_finger) is null)
            foreach (Touch touch in touches.Touches)
                if (touch.Phase == TouchPhase.Began)
                {
                    _finger = touch.Finger;
                    break;
                }
        Touch? tracked = touches.Find(_finger);
        (Pressed, Held, Released) = (tracked is { Phase: TouchPhase.Began }, tracked is { IsDown: true }, tracked is { IsDown: false });
        Position = tracked?.Position ?? Position;
    }
}

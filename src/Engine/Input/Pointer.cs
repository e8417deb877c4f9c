using System.Numerics;

namespace Engine;

/// <summary>The mouse or the first finger.</summary>
public sealed class Pointer
{
    int _finger;

    /// <summary>In pixels from the bottom-left corner of the window.</summary>
    public Vector2 Position { get; private set; }

    /// <summary>Whether the button or finger went down in this frame.</summary>
    public bool Pressed { get; private set; }
    public bool Held { get; private set; }

    /// <summary>Whether it went up in this frame, or was cancelled because the window lost focus.</summary>
    public bool Released { get; private set; }

    /// <summary>Wheel notches in this frame, positive upwards. 0 if the UI has already used them.</summary>
    public float Wheel { get; internal set; }

    /// <summary>Set by the UI every frame.</summary>
    public bool IsOverUi { get; internal set
        {
            field = value;
            UsesUi = value && (UsesUi || Pressed);
        }
    }

    /// <summary>Whether it has pressed something in the UI and hasn't left the UI since.</summary>
    public bool UsesUi { get; private set; }

    /// <summary>Follows the mouse while nothing is pressed.</summary>
    internal void Hover(Vector2 at)
    {
        if (!Held)
            (_finger, Position) = (0, at);
    }

    /// <summary>Follows one finger until it is lifted, then the next one to touch down.</summary>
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

using System.Numerics;

namespace Engine;

/// <summary>A finger, or the mouse, on its way over the interface. Positions are pixels of the window.</summary>
public sealed class UiPointer(Vector2 position, int finger = 0)
{
    /// <summary>Of the window's smaller side: a press that strays further becomes a drag.</summary>
    const float FarthestClick = 0.01f;

    // Under it; what it was pressed on; who heard of the press, will hear of the click, or heard of the drag that it became.
    SceneObject? _over, _pressed, _held, _clicked, _dragged;

    /// <summary>0 is the mouse, with its left button.</summary>
    public int Finger => finger;
    public Vector2 Position { get; private set; } = position;

    /// <summary>Where it was pressed.</summary>
    public Vector2 Start { get; private set; } = position;

    /// <summary>The way since its last event.</summary>
    public Vector2 Moved { get; private set; }

    /// <summary>Notches of the mouse wheel: right and up are positive.</summary>
    public Vector2 Wheel { get; private set; }

    /// <summary>The frontmost thing under it.</summary>
    public UiHit? Hit { get; private set; }

    /// <summary>Its place in the units of an object on a canvas.</summary>
    public Vector2 In(SceneObject o) => In(o, Position);

    /// <summary>The way since its last event, in the same units.</summary>
    public Vector2 MovedIn(SceneObject o) => In(o, Position) - In(o, Position - Moved);

    static Vector2 In(SceneObject o, Vector2 pixel) => o.ToLocal(o.Above<Canvas>()?.ToWorld(pixel) ?? pixel);

    internal void Press(Vector2 at)
    {
        Go(at);
        (Start, _pressed) = (at, Hit?.Object);
        TextField.PressedOn(_pressed);
        _held = UiInput.Receiver(_pressed, static c => c is IPointerDown or IPointerUp);
        _clicked = Clickable();
        Tell<IPointerDown>(_held);
    }

    internal void Move(Vector2 to)
    {
        Go(to);
        if (_dragged is null && _pressed is not null && Vector2.Distance(Start, to) > FarthestClick * Math.Min(Loop.Host.Size.X, Loop.Host.Size.Y))
        {
            _dragged = UiInput.Receiver(_pressed, static c => c is IDragBegin or IDrag or IDragEnd);
            Tell<IDragBegin>(_dragged);
        }
        Tell<IDrag>(_dragged);
    }

    internal void Release(Vector2 at)
    {
        if (at != Position)
            Move(at);
        SceneObject? clicked = _dragged is null && _clicked == Clickable() ? _clicked : null;
        End();
        Tell<IClick>(clicked);
    }

    /// <summary>The press ends without a click.</summary>
    internal void End()
    {
        (SceneObject? held, SceneObject? dragged) = (_held, _dragged);
        _pressed = _held = _clicked = _dragged = null;
        Tell<IPointerUp>(held);
        Tell<IDragEnd>(dragged);
    }

    internal void Turn(Vector2 notches)
    {
        if (UiInput.Receiver(Hit?.Object, static c => c is IWheel) is not { } turned)
            return;
        Wheel = notches;
        Tell<IWheel>(turned);
        Wheel = default;
        Input.Pointer.Wheel = 0;
    }

    /// <summary>Things may come and go under a pointer that rests.</summary>
    internal void Look()
    {
        Hit = UiInput.FirstAt(Position);
        GoOver(UiInput.Receiver(Hit?.Object, static c => c is IPointerEnter or IPointerExit));
    }

    internal void Leave()
    {
        End();
        GoOver(null);
    }

    SceneObject? Clickable() => UiInput.Receiver(Hit?.Object, static c => c is IClick);

    void Go(Vector2 to)
    {
        (Moved, Position) = (to - Position, to);
        Look();
    }

    void GoOver(SceneObject? over)
    {
        if (over == _over)
            return;
        (SceneObject? left, _over) = (_over, over);
        Tell<IPointerExit>(left);
        Tell<IPointerEnter>(over);
    }

    void Tell<T>(SceneObject? o) where T : class
    {
        if (o.Exists())
            UiInput.Tell<T>(o, this);
    }
}

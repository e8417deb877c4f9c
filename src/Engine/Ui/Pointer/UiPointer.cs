using System.Numerics;

namespace Engine;

/// <summary>A finger, or the mouse, on its way over the interface. Positions are pixels of the window.</summary>
public sealed class UiPointer(Vector2 position, int finger = 0)
{
    /// <summary>Of the window's smaller side: a press that strays further becomes a drag.</summary>
    const float MaxClickTravel = 0.01f;

    // Under it; what it was pressed on; who heard of the press, will hear of the click, or heard of the drag that it became.
    SceneObject? _hovered, _pressed, _pressReceiver, _clickReceiver, _dragReceiver;

    /// <summary>0 is the mouse, with its left button.</summary>
    public int Finger => finger;
    public Vector2 Position { get; private set; } = position;

    /// <summary>Where it was pressed.</summary>
    public Vector2 Start { get; private set; } = position;

    /// <summary>The way since its last event.</summary>
    public Vector2 Delta { get; private set; }

    /// <summary>Notches of the mouse wheel: right and up are positive.</summary>
    public Vector2 Wheel { get; private set; }

    /// <summary>The frontmost thing under it.</summary>
    public UiHit? Hit { get; private set; }

    /// <summary>Its place in the units of an object on a canvas.</summary>
    public Vector2 PositionIn(SceneObject o) => PositionIn(o, Position);

    /// <summary>The way since its last event, in the same units.</summary>
    public Vector2 DeltaIn(SceneObject o) => PositionIn(o, Position) - PositionIn(o, Position - Delta);

    static Vector2 PositionIn(SceneObject o, Vector2 pixel) => o.ToLocal(o.GetInParents<Canvas>()?.ToWorld(pixel) ?? pixel);

    internal void Press(Vector2 at)
    {
        MoveTo(at);
        (Start, _pressed) = (at, Hit?.Object);
        TextField.OnPressed(_pressed);
        _pressReceiver = UiInput.FindReceiver(_pressed, static c => c is IPointerDown or IPointerUp);
        _clickReceiver = Clickable();
        Notify<IPointerDown>(_pressReceiver);
    }

    internal void Move(Vector2 to)
    {
        MoveTo(to);
        if (_dragReceiver is null && _pressed is not null && Vector2.Distance(Start, to) > MaxClickTravel * Math.Min(Loop.Host.Size.X, Loop.Host.Size.Y))
        {
            _dragReceiver = UiInput.FindReceiver(_pressed, static c => c is IDragBegin or IDrag or IDragEnd);
            Notify<IDragBegin>(_dragReceiver);
        }
        Notify<IDrag>(_dragReceiver);
    }

    internal void Release(Vector2 at)
    {
        if (at != Position)
            Move(at);
        SceneObject? clicked = _dragReceiver is null && _clickReceiver == Clickable() ? _clickReceiver : null;
        EndPress();
        Notify<IClick>(clicked);
    }

    /// <summary>The press ends without a click.</summary>
    internal void EndPress()
    {
        (SceneObject? held, SceneObject? dragged) = (_pressReceiver, _dragReceiver);
        _pressed = _pressReceiver = _clickReceiver = _dragReceiver = null;
        Notify<IPointerUp>(held);
        Notify<IDragEnd>(dragged);
    }

    internal void Scroll(Vector2 notches)
    {
        if (UiInput.FindReceiver(Hit?.Object, static c => c is IWheel) is not { } turned)
            return;
        Wheel = notches;
        Notify<IWheel>(turned);
        Wheel = default;
        Input.Pointer.Wheel = 0;
    }

    /// <summary>Things may come and go under a pointer that rests.</summary>
    internal void UpdateHit()
    {
        Hit = UiInput.FrontmostAt(Position);
        SetHovered(UiInput.FindReceiver(Hit?.Object, static c => c is IPointerEnter or IPointerExit));
    }

    internal void Leave()
    {
        EndPress();
        SetHovered(null);
    }

    SceneObject? Clickable() => UiInput.FindReceiver(Hit?.Object, static c => c is IClick);

    void MoveTo(Vector2 to)
    {
        (Delta, Position) = (to - Position, to);
        UpdateHit();
    }

    void SetHovered(SceneObject? over)
    {
        if (over == _hovered)
            return;
        (SceneObject? left, _hovered) = (_hovered, over);
        Notify<IPointerExit>(left);
        Notify<IPointerEnter>(over);
    }

    void Notify<T>(SceneObject? o) where T : class
    {
        if (o.Exists())
            UiInput.Notify<T>(o, this);
    }
}

using System.Numerics;

namespace Engine;

/// <summary>A finger or the mouse over the UI. Positions are in window pixels.</summary>
public sealed class UiPointer(Vector2 position, int finger = 0)
{
    /// <summary>How far the pointer can move before a press becomes a drag, relative to the window's shorter side.</summary>
    const float MaxClickTravel = 0.01f;

    SceneObject? _hovered, _pressed, _pressReceiver, _clickReceiver, _dragReceiver;

    /// <summary>The finger's number, or 0 for the mouse and its left button.</summary>
    public int Finger => finger;

    /// <summary>Whether the latest press was the second one of a double-click. On touch screens, this only works for the first finger.</summary>
    public bool IsDoubleClick => finger == Input.Pointer.Finger && Input.Pointer.IsDoubleClick;

    public Vector2 Position { get; private set; } = position;

    /// <summary>Where the press started.</summary>
    public Vector2 Start { get; private set; } = position;

    /// <summary>The movement since the last event.</summary>
    public Vector2 Delta { get; private set; }

    /// <summary>The movement of the mouse wheel, in notches. Right and up are positive.</summary>
    public Vector2 Wheel { get; private set; }

    /// <summary>The frontmost graphic under the pointer.</summary>
    public UiHit? Hit { get; private set; }

    /// <summary>Returns the position in an object's local space.</summary>
    public Vector2 PositionIn(SceneObject o) => PositionIn(o, Position);

    /// <summary>Returns the movement since the last event, in an object's local space.</summary>
    public Vector2 DeltaIn(SceneObject o) => PositionIn(o, Position) - PositionIn(o, Position - Delta);

    static Vector2 PositionIn(SceneObject o, Vector2 pixel) => o.ToLocal(o.GetInParents<Canvas>()?.ToWorld(pixel) ?? pixel);

    internal void Press(Vector2 position)
    {
        MoveTo(position);
        (Start, _pressed) = (position, Hit?.Object);
        TextField.OnPressed(_pressed);
        _pressReceiver = UiInput.FindReceiver(_pressed, static c => c is IPointerDown or IPointerUp);
        _clickReceiver = FindClickable();
        Notify<IPointerDown>(_pressReceiver);
    }

    internal void Move(Vector2 position)
    {
        MoveTo(position);
        if (_dragReceiver is null && _pressed is not null && Vector2.Distance(Start, position) > MaxClickTravel * Math.Min(Loop.Host.Size.X, Loop.Host.Size.Y))
        {
            _dragReceiver = UiInput.FindReceiver(_pressed, static c => c is IDragBegin or IDrag or IDragEnd);
            Notify<IDragBegin>(_dragReceiver);
        }
        Notify<IDrag>(_dragReceiver);
    }

    internal void Release(Vector2 position)
    {
        if (position != Position)
            Move(position);
        SceneObject? clicked = _dragReceiver is null && _clickReceiver == FindClickable() ? _clickReceiver : null;
        EndPress();
        Notify<IClick>(clicked);
    }

    /// <summary>Ends the press without a click.</summary>
    internal void EndPress()
    {
        (SceneObject? pressReceiver, SceneObject? dragReceiver) = (_pressReceiver, _dragReceiver);
        _pressed = _pressReceiver = _clickReceiver = _dragReceiver = null;
        Notify<IPointerUp>(pressReceiver);
        Notify<IDragEnd>(dragReceiver);
    }

    internal void Scroll(Vector2 notches)
    {
        if (UiInput.FindReceiver(Hit?.Object, static c => c is IWheel) is not { } receiver)
            return;
        Wheel = notches;
        Notify<IWheel>(receiver);
        Wheel = default;
        Input.Pointer.Wheel = 0;
    }

    /// <summary>Updates what is under the pointer, which can change even when the pointer doesn't move.</summary>
    internal void UpdateHit()
    {
        Hit = UiInput.FindFrontmost(Position);
        SetHovered(UiInput.FindReceiver(Hit?.Object, static c => c is IPointerEnter or IPointerExit));
    }

    internal void Leave()
    {
        EndPress();
        SetHovered(null);
    }

    SceneObject? FindClickable() => UiInput.FindReceiver(Hit?.Object, static c => c is IClick);

    void MoveTo(Vector2 position)
    {
        (Delta, Position) = (position - Position, position);
        UpdateHit();
    }

    void SetHovered(SceneObject? hovered)
    {
        if (hovered == _hovered)
            return;
        (SceneObject? previous, _hovered) = (_hovered, hovered);
        Notify<IPointerExit>(previous);
        Notify<IPointerEnter>(hovered);
    }

    void Notify<T>(SceneObject? o) where T : class
    {
        if (o.Exists())
            UiInput.Notify<T>(o, this);
    }
}

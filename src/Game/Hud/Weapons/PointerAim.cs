using Mirevale.Core.Pointer;
using Mirevale.Gameplay.Cameras;

namespace Mirevale.Hud.Weapons;

/// <summary>Aims at the point in the level under the pointer, from its first move or click until a button turns the weapon. Players who already use the pointer aim by it from the start.</summary>
public class PointerAim
{
    const float MinMove = 0.05f;   // of the window height: less is a hand leaving the mouse

    /// <summary>Where the pointer lies unused because the player aims by keys. Null once they aim by the pointer.</summary>
    static Vector2? _idlePosition;

    /// <summary>Null until the pointer has aimed at anything, if it is to aim from the start.</summary>
    Vector2? _lastPosition;

    MButton _fireButton;

    /// <summary>He has clicked, and the barrel is on its way there.</summary>
    bool _isClickPending;

    /// <summary>Null while nobody aims by it. Once the view rests it stays where it is until the next move, though shots shake the picture.</summary>
    public Vector2? Target { get; private set; }

    /// <summary>Somewhere in the level.</summary>
    static bool IsHeld => Input.Pointer is { Held: true, IsOverUi: false };

    /// <summary>Buttons only take clicks: enemies behind them can still be aimed at. Not while the camera looks at a hit far away.</summary>
    bool CanAim => !Input.Pointer.UsesUi && (Target != null || !IsOverFireButton) && CameraFollow.inst!.TempTaskStoped();

    /// <summary>Players who aim by keys may fire by the mouse.</summary>
    bool IsOverFireButton => Input.Pointer.IsOverUi && MInput.RaycastAll(Input.Pointer.Position) is [var hit, ..] && hit.Object.IsPartOf(_fireButton.Object);

    static bool IsInUse => !Input.Pointer.UsesUi && (_idlePosition is not { } place || Vector2.Distance(place, Input.Pointer.Position) > MinMove * App.Size.Y);

    /// <summary>Ignores the pointer where it lies when a level begins, unless the player last aimed by it.</summary>
    public static void BeginLevel()
    {
        if (_idlePosition != null)
            _idlePosition = Input.Pointer.Position;
    }

    /// <summary>Whoever holds it already has clicked a moment too soon.</summary>
    public void Begin(MButton fireButton)
    {
        (_fireButton, _isClickPending) = (fireButton, IsHeld);
        _lastPosition = IsHeld || IsInUse ? null : Input.Pointer.Position;
        if (IsHeld && CanAim)
            Target = CameraFollow.inst!.ScreenToWorld(Input.Pointer.Position);   // it may fire in this very frame
    }

    /// <summary>Aims at nothing until the pointer moves or clicks.</summary>
    public void Release()
    {
        if (!_isClickPending)
            (Target, _lastPosition) = (null, Input.Pointer.Position);
    }

    /// <summary>For every frame.</summary>
    public void Follow(bool isTurnedByButton)
    {
        bool isClick = Input.Pointer is { Pressed: true, IsOverUi: false };
        Vector2 pointer = _isClickPending && !isClick && _lastPosition is { } clicked ? clicked : Input.Pointer.Position;
        _isClickPending = isClick || _isClickPending && !isTurnedByButton;
        if (isTurnedByButton)
            (Target, _idlePosition) = (null, pointer);
        else if ((isClick || pointer != _lastPosition || Target != null && !CameraFollow.inst!.HasSettled) && CanAim)
            (Target, _idlePosition) = (CameraFollow.inst!.ScreenToWorld(pointer), null);
        else
            return;   // a move while the camera looks elsewhere, or before he has fired, counts afterwards
        _lastPosition = pointer;
    }

    /// <summary>Once for each click in the level, however short: as soon as the barrel points there.</summary>
    public bool ConsumeClick(bool isAimed)
    {
        bool isClick = _isClickPending && isAimed;
        _isClickPending &= !isAimed;
        return isClick;
    }

    /// <summary>The same, and on for as long as it is held.</summary>
    public bool ShouldFire(bool isAimed) => ConsumeClick(isAimed) || !_isClickPending && IsHeld;

    [AtStart]
    static void Reset() => _idlePosition = Vector2.Zero;
}

using Mirevale.Gameplay.View;

namespace Mirevale.Hud.Weapons;

/// <summary>The pointer aims at a place in the level, from its first move or click until a button turns the weapon.</summary>
public class PointerAim
{
    Vector2 _before;

    /// <summary>He has clicked, and the barrel is on its way there.</summary>
    bool _isAwaited;

    /// <summary>Null while nobody aims by it. Once the view rests it stays where it is until the next move, though shots shake the picture.</summary>
    public Vector2? Target { get; private set; }

    /// <summary>Somewhere in the level.</summary>
    static bool IsHeld => Input.Pointer is { Held: true, IsOverUi: false };

    /// <summary>Not while the camera looks at a hit far away.</summary>
    static bool IsOverLevel => !Input.Pointer.IsOverUi && CameraFollow.inst!.TempTaskStoped();

    /// <summary>Whoever holds it already has clicked a moment too soon.</summary>
    public void Begin()
    {
        (_before, _isAwaited) = (Input.Pointer.Position, IsHeld);
        if (IsHeld && IsOverLevel)
            Target = CameraFollow.inst!.SeenAt(_before);
    }

    /// <summary>For every frame.</summary>
    public void Follow(bool isTurnedByButton)
    {
        bool clicks = Input.Pointer is { Pressed: true, IsOverUi: false };
        Vector2 pointer = _isAwaited && !clicks ? _before : Input.Pointer.Position;
        _isAwaited = clicks || _isAwaited && !isTurnedByButton;
        if (isTurnedByButton)
            Target = null;
        else if ((clicks || pointer != _before || Target != null && !CameraFollow.inst!.IsAtRest) && IsOverLevel)
            Target = CameraFollow.inst!.SeenAt(pointer);
        else
            return;   // a move while the camera looks elsewhere, or before he has fired, counts afterwards
        _before = pointer;
    }

    /// <summary>Once for each click in the level, however short: as soon as the barrel points there.</summary>
    public bool Clicks(bool isAimed)
    {
        bool clicks = _isAwaited && isAimed;
        _isAwaited &= !isAimed;
        return clicks;
    }

    /// <summary>The same, and on for as long as it is held.</summary>
    public bool Fires(bool isAimed) => Clicks(isAimed) || !_isAwaited && IsHeld;
}

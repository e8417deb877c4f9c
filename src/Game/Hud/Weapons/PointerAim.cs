using Mirevale.Core.Pointer;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Cameras;

namespace Mirevale.Hud.Weapons;

/// <summary>Lets the player aim with the pointer until they aim with the keys. Starts when the pointer first moves or clicks, or immediately if the player last aimed with the pointer.</summary>
public class PointerAim
{
    const float MinPointerMove = 0.05f;   // fraction of the window height; smaller moves are probably just the player letting go of the mouse

    /// <summary>Where the pointer was when the player last aimed with the keys or clicked a button. Null if they have aimed with it since.</summary>
    static Vector2? _idlePosition;

    /// <summary>The pointer position last used for aiming. If null, the next update aims at the pointer even if it hasn't moved.</summary>
    Vector2? _lastPosition;
    MButton _fireButton;

    /// <summary>Whether the player has clicked a point, but the gun isn't aimed at it yet.</summary>
    bool _isClickPending;

    /// <summary>The point to aim at, or null if the player isn't using the pointer. Once the camera has settled, this point only changes when the pointer moves, so camera shake doesn't spoil the aim.</summary>
    public Vector2? Target { get; private set; }

    static bool IsHeldOverLevel => Input.Pointer is { Held: true, IsOverUi: false };

    /// <summary>Whether the pointer can aim right now. It can aim at enemies behind buttons, but not while the camera is showing a distant hit.</summary>
    bool CanAim => !Input.Pointer.UsesUi && (Target != null || !IsOverFireButton) && CameraFollow.inst!.TempTaskStoped();

    /// <summary>Whether the pointer is over the fire button. Players who aim with the keys can still click it.</summary>
    bool IsOverFireButton => Input.Pointer.IsOverUi && MInput.RaycastAll(Input.Pointer.Position) is [var hit, ..] && hit.Object.IsPartOf(_fireButton.Object);

    /// <summary>Whether the fire button covers part of a living enemy.</summary>
    bool HidesEnemy
    {
        get
        {
            Box button = new(ToLevel(_fireButton.Root.Rect.Low), ToLevel(_fireButton.Root.Rect.High));
            return GameSystem.inst.LivingEnemies.SelectMany(static enemy => enemy.controller.physicsController.physicsLimbs).Any(limb => button.Contains(limb.t.Position));

            Vector2 ToLevel(Vector2 corner) => CameraFollow.inst!.ScreenToWorld(_fireButton.Root.Object.ToWorld(corner));
        }
    }

    /// <summary>Whether the pointer is still where the player clicked a button, e.g. to end a pause. Only matters to players who aim with the keys.</summary>
    bool IsResting => Target == null && _lastPosition != null && _lastPosition != _idlePosition && !IsInUse;

    static bool IsInUse => !Input.Pointer.UsesUi && (_idlePosition is not { } idlePosition || Vector2.Distance(idlePosition, Input.Pointer.Position) > MinPointerMove * App.Size.Y);

    /// <summary>Called when a level starts. Ignores where the pointer happens to be, unless the player last aimed with it.</summary>
    public static void BeginLevel()
    {
        if (_idlePosition != null)
            _idlePosition = Input.Pointer.Position;
    }

    /// <summary>Makes sure no gun turns to a button the player has clicked, or to where they moved the pointer during a pause. Called every frame, even if they don't have a gun.</summary>
    public static void Tick()
    {
        if (Input.Pointer.UsesUi || Clock.IsPaused && _idlePosition != null)
            _idlePosition = Input.Pointer.Position;
    }

    /// <summary>Starts aiming. If the pointer is already held down, this counts as a click that came slightly too early.</summary>
    public void Begin(MButton fireButton)
    {
        (_fireButton, _isClickPending) = (fireButton, IsHeldOverLevel);
        _lastPosition = IsHeldOverLevel || IsInUse ? null : Input.Pointer.Position;
        if (IsHeldOverLevel && CanAim)
            Target = CameraFollow.inst!.ScreenToWorld(Input.Pointer.Position);   // don't wait for the next update: the gun may fire in this frame
    }

    /// <summary>Ignores the pointer until it moves or clicks. Does nothing if the gun isn't aimed at the last click yet.</summary>
    public void Release()
    {
        if (!_isClickPending)
            (Target, _lastPosition) = (null, Input.Pointer.Position);
    }

    /// <summary>Updates the target, and fades the fire button if an enemy is behind it. Must be called every frame.</summary>
    public void UpdateTarget(bool isTurnedByButton)
    {
        _fireButton.ShowAsInteractable(!HidesEnemy);
        bool isClick = Input.Pointer is { Pressed: true, IsOverUi: false };
        Vector2 pointerPosition = _isClickPending && !isClick && _lastPosition is { } clickPosition ? clickPosition : Input.Pointer.Position;
        _isClickPending = isClick || _isClickPending && !isTurnedByButton;
        if (isTurnedByButton)
            (Target, _idlePosition) = (null, pointerPosition);
        else if ((isClick || pointerPosition != _lastPosition && !IsResting || Target != null && !CameraFollow.inst!.HasSettled) && CanAim)
            (Target, _idlePosition) = (CameraFollow.inst!.ScreenToWorld(pointerPosition), null);
        else
            return;   // keep the last position, so a move made while the camera is looking away still counts afterwards
        _lastPosition = pointerPosition;
    }

    /// <summary>Returns true once for each click, however short, as soon as the gun is aimed at that point.</summary>
    public bool ConsumeClick(bool isAimed)
    {
        bool isClick = _isClickPending && isAimed;
        _isClickPending &= !isAimed;
        return isClick;
    }

    /// <summary>Like <see cref="ConsumeClick"/>, but keeps returning true while the pointer is held.</summary>
    public bool ShouldFire(bool isAimed) => ConsumeClick(isAimed) || !_isClickPending && IsHeldOverLevel;

    [AtStart]
    static void Reset() => _idlePosition = Vector2.Zero;
}

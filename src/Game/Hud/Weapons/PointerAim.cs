using Mirevale.Gameplay.View;

namespace Mirevale.Hud.Weapons;

/// <summary>The pointer aims at a place in the level, from its first move until a button turns the weapon.</summary>
public class PointerAim
{
    Vector2 _before;

    /// <summary>Null while nobody aims by it. Once the view rests it stays where it is until the next move, though shots shake the picture.</summary>
    public Vector2? Target { get; private set; }

    /// <summary>Somewhere in the level.</summary>
    public static bool IsHeld => Input.Pointer is { Held: true, IsOverUi: false };

    /// <summary>Not while the camera looks at a hit far away.</summary>
    static bool IsOverLevel => !Input.Pointer.IsOverUi && CameraFollow.inst!.TempTaskStoped();

    public void Begin() => _before = Input.Pointer.Position;

    /// <summary>For every frame.</summary>
    public void Follow(bool isTurnedByButton)
    {
        Vector2 pointer = Input.Pointer.Position;
        if (isTurnedByButton)
            Target = null;
        else if ((pointer != _before || Target != null && !CameraFollow.inst!.IsAtRest) && IsOverLevel)
            Target = CameraFollow.inst!.SeenAt(pointer);
        else
            return;   // a move while the camera looks elsewhere counts when it is back
        _before = pointer;
    }
}

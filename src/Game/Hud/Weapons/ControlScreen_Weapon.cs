using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay;
using Mirevale.Gameplay.View;

namespace Mirevale.Hud.Weapons;

/// <summary>For whoever has drawn his weapon: it aims and fires.</summary>
public class ControlScreen_Weapon : ControlScreen
{
    public MButton LeftButton;
    public MButton RightButton;
    public MButton ShootButton;

    /// <summary>Where the button lies that he has drawn it with.</summary>
    public WeaponButton ExitButton;

    /// <summary>Seen by beginners: no button says it.</summary>
    public SceneObject MouseHint;

    Vector2 _pointerBefore;
    double _calmTime;

    /// <summary>Where he was turning or driving as he drew it: until he lets go of that key, it doesn't turn the weapon.</summary>
    int _courseBefore;

    public event Action? OnExitButtonClick;

    /// <summary>−1 turns the weapon to the left, 1 to the right.</summary>
    public int RotateWeaponDirection { get; private set; }

    /// <summary>The place in the level that the pointer shows, from its first move until a button turns the weapon. Once time nearly stands still, it stays there until the next move, though the view glides on.</summary>
    public Vector2? Target { get; private set; }

    /// <summary>Not while the camera looks at a hit far away.</summary>
    static bool IsOverLevel => !Input.Pointer.IsOverUi && CameraFollow.inst!.TempTaskStoped();

    /// <summary>The button is down, or the pointer, somewhere in the level.</summary>
    public bool ShootInput => ShootButton.IsPressed.Value || Input.Pointer is { Held: true, IsOverUi: false };

    public override void Init()
    {
        base.Init();
        ExitButton.Button.OnClickEvent += () => OnExitButtonClick?.Invoke();
    }

    public override void Tick()
    {
        int direction = GetDirection(LeftButton, RightButton);
        if (direction != _courseBefore)
            _courseBefore = 0;
        RotateWeaponDirection = direction - _courseBefore;
        Vector2 pointer = Input.Pointer.Position;
        if (RotateWeaponDirection != 0)
            Target = null;
        else if ((pointer != _pointerBefore || Target != null && Clock.RealNow < _calmTime) && IsOverLevel)
            Target = CameraFollow.inst!.SeenAt(pointer);
        else
            return;   // a move while the camera looks elsewhere counts when it is back
        _pointerBefore = pointer;
    }

    protected override void OnShow()
    {
        (_pointerBefore, _calmTime, _courseBefore) = (Input.Pointer.Position, Clock.RealNow + SWeaponController.SinkingTime, GetDirection(LeftButton, RightButton));
        ExitButton.Draw(GameSystem.inst.GetPlayerWeapon(out var variant), variant);
        MouseHint.Active = Game.Data.Other.WeaponsDrawn < ControlScreen_Ragdoll.PracticeDraws;
    }

    protected override void OnHide() => RotateWeaponDirection = 0;
}

using Mirevale.Gameplay;

namespace Mirevale.Hud.Weapons;

/// <summary>For whoever has drawn his weapon: it aims and fires.</summary>
public class ControlScreen_Weapon : ControlScreen
{
    const float Standstill = 0.1f;   // times normal speed: slower than this, the game looks frozen
    const float Patience = 4, HopInterval = 1.5f;   // seconds, real time

    public MButton LeftButton;
    public MButton RightButton;
    public MButton ShootButton;

    /// <summary>Where the button lies that he has drawn it with.</summary>
    public WeaponButton ExitButton;

    /// <summary>Seen by beginners: no button says it.</summary>
    public SceneObject MouseHint;

    readonly PointerAim _pointer = new();

    /// <summary>Where he was turning or driving as he drew it: until he lets go of that key, it doesn't turn the weapon.</summary>
    int _courseBefore;

    float _untilHop;

    public event Action? OnExitButtonClick;

    /// <summary>−1 turns the weapon to the left, 1 to the right.</summary>
    public int RotateWeaponDirection { get; private set; }

    public Vector2? Target => _pointer.Target;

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
        _pointer.Follow(isTurnedByButton: RotateWeaponDirection != 0);
        PointOutExit();
    }

    /// <summary>By the button at once, by the pointer when the weapon is aimed at it.</summary>
    public bool Fires(bool isAimed)
    {
        bool fires = _pointer.Fires(isAimed) || ShootButton.IsPressed.Value;
        if (fires)
            _untilHop = Patience;
        return fires;
    }

    /// <summary>Leaves the aim to the weapon until the player moves or clicks the pointer.</summary>
    public void RestPointer() => _pointer.Rest();

    protected override void OnShow()
    {
        _untilHop = Patience;
        _pointer.Begin(ShootButton);
        _courseBefore = GetDirection(LeftButton, RightButton);
        ExitButton.Draw(GameSystem.inst.GetPlayerWeapon(out var variant), variant);
        MouseHint.Active = Game.Data.Other.WeaponsDrawn < ControlScreen_Ragdoll.PracticeDraws;
    }

    protected override void OnHide() => RotateWeaponDirection = 0;

    /// <summary>Lets the button that puts the weapon away hop until the player fires: time only goes on after that. A lesson shows its own way on.</summary>
    void PointOutExit()
    {
        if (Clock.Scale > Standstill || GameSystem.Rules.Teaches)
            _untilHop = Patience;
        else if ((_untilHop -= Clock.RealDelta) <= 0)
        {
            _untilHop = HopInterval;
            ExitButton.Button.Root.Object.Hop();
        }
    }
}

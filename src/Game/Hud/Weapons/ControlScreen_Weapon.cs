using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;

namespace Mirevale.Hud.Weapons;

/// <summary>The controls for aiming and firing the drawn weapon.</summary>
public class ControlScreen_Weapon : ControlScreen
{
    const float FrozenTimeScale = 0.1f;   // time scale; below this, the game looks frozen
    const float ExitHintDelay = 4,   // seconds (real time) before the exit button starts to bounce
        BounceInterval = 1.5f;   // seconds, real time

    public MButton LeftButton;
    public MButton RightButton;
    public MButton ShootButton;

    /// <summary>Puts the weapon away. This button is in the same place as the one that draws the weapon.</summary>
    public WeaponButton ExitButton;

    /// <summary>Tells beginners to aim with the mouse, because no button suggests it.</summary>
    public SceneObject MouseHint;

    readonly PointerAim _pointerAim = new();

    /// <summary>The direction the player was already steering in when they drew the weapon. Ignored until they release the key, so it doesn't turn the weapon by accident.</summary>
    int _initialDirection;
    float _bounceTimer;

    public event Action? OnExitButtonClick;

    public int RotateWeaponDirection { get; private set; }   // −1 turns the weapon left, 1 right

    public Vector2? Target => _pointerAim.Target;

    public override void Init()
    {
        base.Init();
        ExitButton.Button.OnClickEvent += () => OnExitButtonClick?.Invoke();
    }

    public override void Tick()
    {
        int direction = GetAimDirection();
        if (direction != _initialDirection)
            _initialDirection = 0;
        RotateWeaponDirection = direction - _initialDirection;
        _pointerAim.UpdateTarget(isTurnedByButton: RotateWeaponDirection != 0);
        UpdateExitHint();
    }

    /// <summary>Returns whether to fire. The button fires immediately, but the pointer only fires once the weapon is aimed at it.</summary>
    public bool ShouldFire(bool isAimed)
    {
        bool shouldFire = _pointerAim.ShouldFire(isAimed) || ShootButton.IsPressed.Value;
        if (shouldFire)
            _bounceTimer = ExitHintDelay;
        return shouldFire;
    }

    /// <summary>Ignores the pointer until it moves or clicks.</summary>
    public void ReleasePointer() => _pointerAim.Release();

    protected override void OnShow()
    {
        _bounceTimer = ExitHintDelay;
        _pointerAim.Begin(ShootButton);
        _initialDirection = GetAimDirection();
        ExitButton.Draw(GameSystem.inst.GetPlayerWeapon(out var variant), variant);
        MouseHint.Active = Game.Data.Other.WeaponsDrawn < ControlScreen_Ragdoll.MaxDrawsWithHint;
    }

    protected override void OnHide() => RotateWeaponDirection = 0;

    int GetAimDirection() => GetDirection(LeftButton, RightButton, SPlayer.instance.weapons.weaponIK.AimAngle);

    /// <summary>Makes the exit button bounce if the player doesn't fire, because time stands still until they fire or put the weapon away. Tutorials have hints of their own.</summary>
    void UpdateExitHint()
    {
        if (Clock.Scale > FrozenTimeScale || GameSystem.Rules.IsTutorial)
            _bounceTimer = ExitHintDelay;
        else if ((_bounceTimer -= Clock.RealDelta) <= 0)
        {
            _bounceTimer = BounceInterval;
            ExitButton.Button.Root.Object.Bounce();
        }
    }
}

using Mirevale.Gameplay;

namespace Mirevale.Hud.Weapons;

/// <summary>For whoever has drawn his weapon: it aims and fires.</summary>
public class ControlScreen_Weapon : ControlScreen
{
    const float FrozenTimeScale = 0.1f;   // times normal speed: slower than this, the game looks frozen
    const float ExitHintDelay = 4, HopInterval = 1.5f;   // seconds, real time

    public MButton LeftButton;
    public MButton RightButton;
    public MButton ShootButton;

    /// <summary>Where the button lies that he has drawn it with.</summary>
    public WeaponButton ExitButton;

    /// <summary>Seen by beginners: no button says it.</summary>
    public SceneObject MouseHint;

    readonly PointerAim _pointer = new();

    /// <summary>Where he was turning or driving as he drew it: until he lets go of that key, it doesn't turn the weapon.</summary>
    int _initialDirection;

    float _hopTimer;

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
        if (direction != _initialDirection)
            _initialDirection = 0;
        RotateWeaponDirection = direction - _initialDirection;
        _pointer.Follow(isTurnedByButton: RotateWeaponDirection != 0);
        UpdateExitHint();
    }

    /// <summary>By the button at once, by the pointer when the weapon is aimed at it.</summary>
    public bool ShouldFire(bool isAimed)
    {
        bool shouldFire = _pointer.ShouldFire(isAimed) || ShootButton.IsPressed.Value;
        if (shouldFire)
            _hopTimer = ExitHintDelay;
        return shouldFire;
    }

    /// <summary>Leaves the aim to the weapon until the player moves or clicks the pointer.</summary>
    public void ReleasePointer() => _pointer.Release();

    protected override void OnShow()
    {
        _hopTimer = ExitHintDelay;
        _pointer.Begin(ShootButton);
        _initialDirection = GetDirection(LeftButton, RightButton);
        ExitButton.Draw(GameSystem.inst.GetPlayerWeapon(out var variant), variant);
        MouseHint.Active = Game.Data.Other.WeaponsDrawn < ControlScreen_Ragdoll.MaxDrawsWithHint;
    }

    protected override void OnHide() => RotateWeaponDirection = 0;

    /// <summary>Lets the button that puts the weapon away hop until the player fires: time only goes on after that. A lesson shows its own way on.</summary>
    void UpdateExitHint()
    {
        if (Clock.Scale > FrozenTimeScale || GameSystem.Rules.Teaches)
            _hopTimer = ExitHintDelay;
        else if ((_hopTimer -= Clock.RealDelta) <= 0)
        {
            _hopTimer = HopInterval;
            ExitButton.Button.Root.Object.Hop();
        }
    }
}

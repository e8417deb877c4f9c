using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay;
using Mirevale.Hud.Weapons;

namespace Mirevale.Hud.Vehicles;

/// <summary>The controls for a chase, where players can shoot but not get off. Once they have drawn the weapon, the car keeps driving unless they brake.</summary>
public class VehicleControlScreen_Chase : VehicleControlScreen_Car
{
    const float BounceInterval = 1.5f;   // seconds, real time
    const float LookBackDistance = 10;   // metres behind the player to aim at when there's no pursuer

    public WeaponButton WeaponButton;
    public SceneObject WeaponHint;

    float _bounceTimer;
    bool _isAutoDriving;

    /// <summary>Whether to draw attention to the weapon button, by showing a hint and making the button bounce.</summary>
    public bool ShouldHighlightWeapon { set => WeaponHint.Active = value && WeaponButton.Button.Root.Object.Active; }

    /// <summary>The pursuer's chest, where the player's weapon aims first. Null if nobody is a threat right now.</summary>
    public SceneObject? Pursuer { get; set; }

    public override void Init()
    {
        base.Init();
        WeaponButton.Draw(GameSystem.inst.GetPlayerWeapon(out var variant), variant);
        WeaponButton.Button.OnClickEvent += AimBackwards;
    }

    public override void Tick()
    {
        base.Tick();
        if (_isAutoDriving && !IsHeld(BrakeButton, InputAction.Left))
            Vehicle.SetGas(true);
        if (!WeaponHint.Active || (_bounceTimer -= Clock.RealDelta) > 0)
            return;
        _bounceTimer = BounceInterval;
        WeaponButton.Button.Root.Object.Bounce();
    }

    protected override void OnHide()
    {
        base.OnHide();
        _isAutoDriving = true;
        Vehicle.SetGas(true);
    }

    /// <summary>Draws the weapon and aims it at the pursuer. If it pointed forwards, players who aim with the keys would start by shooting their own bonnet.</summary>
    void AimBackwards()
    {
        if (Vehicle.Stick is not { } player || player.Get<SWeaponController>() is not { } weapons || !weapons.TryEnterShootMode(player, out _))
            return;
        if (Pursuer.Exists())
            weapons.AimAt(Pursuer);
        else
            weapons.AimAt(weapons.weaponIK.armsIKRoot.Position - new Vector2(LookBackDistance, 0));
    }
}

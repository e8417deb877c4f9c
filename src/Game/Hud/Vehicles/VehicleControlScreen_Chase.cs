using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay;
using Mirevale.Hud.Weapons;

namespace Mirevale.Hud.Vehicles;

/// <summary>For whoever is chased: no way off, but his weapon. Once he has turned round to shoot, somebody else keeps the foot on the gas whenever he steps on no pedal.</summary>
public class VehicleControlScreen_Chase : VehicleControlScreen_Car
{
    /// <summary>In real seconds, between two hops of the button.</summary>
    const float HopInterval = 1.5f;

    /// <summary>In metres: nobody is there yet, so he looks back along the road.</summary>
    const float LookBackDistance = 10;

    public WeaponButton WeaponButton;

    /// <summary>Says what the button is for.</summary>
    public SceneObject WeaponHint;

    float _hopTimer;

    bool _isAutoDriving;

    /// <summary>For whoever doesn't think of his weapon: its button hops until he draws it.</summary>
    public bool ShouldHighlightWeapon { set => WeaponHint.Active = value && WeaponButton.Button.Root.Object.Active; }

    /// <summary>The chest of who is behind him.</summary>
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
        if (!WeaponHint.Active || (_hopTimer -= Clock.RealDelta) > 0)
            return;
        _hopTimer = HopInterval;
        WeaponButton.Button.Root.Object.Hop();
    }

    protected override void OnHide()
    {
        base.OnHide();
        _isAutoDriving = true;
        Vehicle.SetGas(true);
    }

    /// <summary>His hands lie on the wheel: whoever aims by keys would first shoot his own bonnet.</summary>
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

using Mirevale.Economy.Products;
using Mirevale.Gameplay;
using Mirevale.Stick.Core;

namespace Mirevale.Equipment.Weapons.ShootMode;

/// <summary>The player's weapon. He carries it about, and draws it in flight: then time nearly stops until he has aimed and fired.</summary>
public class SWeaponController : Component
{
    public SController controller;
    public SWeaponIK weaponIK;
    public CarriedWeapon carriedWeapon;

    /// <summary>Degrees in a real second.</summary>
    public float rotateSpeed = 150;

    /// <summary>Asks for the end of the shoot mode.</summary>
    public bool forcedShootStop { get; set; }

    public SWeaponControllerState state { get; private set; }
    public SWeapon? currentWeapon { get; private set; }
    public Template? currentTemplate { get; private set; }

    /// <summary>What was left when he last put it away.</summary>
    public WeaponAmmoState? cachedWeaponAmmoState { get; set; }

    /// <summary>The magazine of the weapon that he has drawn.</summary>
    public event Action<int, int>? OnAmmoChanged;

    /// <summary>The reason is for whoever asked; it is empty if all went well.</summary>
    public bool TryEnterShootMode(SController stick, out string failReason)
    {
        failReason = "";
        if (stick.physicsController.isGrabbing)
            failReason = "IsGrabbed";
        else if ((currentTemplate = FindTemplate()) == null)
            failReason = "NoWeaponTemplate";
        if (failReason != "")
            return false;
        (state, controller, forcedShootStop) = (SWeaponControllerState.shoot, stick, false);
        currentWeapon = weaponIK.currentWeapon = currentTemplate!.Create<SWeapon>();
        currentWeapon.OnAmmoChanged += (previous, next) => OnAmmoChanged?.Invoke(previous, next);
        stick.moves.EnterShootMode();
        carriedWeapon.ShowWeapon(false);
        weaponIK.EnterShootMode();
        currentWeapon.OnStickmanEquip();
        Clock.Slow = 0.05f;
        return true;
    }

    public void EndShootMode()
    {
        state = SWeaponControllerState.none;
        currentWeapon!.RemoveWeapon();
        currentWeapon = weaponIK.currentWeapon = null;
        controller.moves.ExitShootMode();
        carriedWeapon.ShowWeapon(true);
        Clock.Slow = null;
    }

    public void StopShooting() => forcedShootStop = true;

    protected override void OnFrame()
    {
        if (state != SWeaponControllerState.shoot)
            return;
        if (forcedShootStop)
        {
            EndShootMode();
            return;
        }
        controller.moves.FollowRagdoll();
        weaponIK.UpdateWeaponIK();
    }

    protected override void OnLateFrame() => weaponIK.UpdateWeaponPosition();

    static Template? FindTemplate() => GameSystem.inst.GetPlayerWeapon(out ProductVariantType variant)?.GetTemplate(variant);
}

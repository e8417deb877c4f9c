using Mirevale.Economy.Products;
using Mirevale.Equipment.Weapons.ShootMode;
using Mirevale.Gameplay;
using Mirevale.Hud.Weapons;

namespace Mirevale.Hud;

/// <summary>The button of the player's weapon.</summary>
public partial class ControlScreen_Ragdoll
{
    public WeaponButton WeaponButton;

    public void DrawWeapon() => WeaponButton.Draw(GameSystem.inst.GetPlayerWeapon(out ProductVariantType variant), variant);

    void SetupWeapon() => WeaponButton.Button.OnClickEvent += EnterShootMode;

    void EnterShootMode()
    {
        var weapons = _stick.Get<SWeaponController>()!;
        if (weapons.GetAmmoInfo() is { ammoCount: <= 0, totalAmmoCount: <= 0 })
            PointOut(WeaponButton.Button);
        else if (!weapons.TryEnterShootMode(_stick, out string failReason) && failReason == "IsGrabbed")
            PointOut(UngrabButton);
    }
}

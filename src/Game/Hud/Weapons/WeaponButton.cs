using Mirevale.Economy.Products;

namespace Mirevale.Hud.Weapons;

/// <summary>A button that shows the player's weapon.</summary>
public class WeaponButton : Component
{
    public MButton Button;

    /// <summary>Shows the weapon's icon, or hides the button if the player has no weapon.</summary>
    public void Draw(WeaponInfo? weapon, ProductVariantType variant)
    {
        Button.EnableRootGO(weapon is not (null or { Type: WeaponType.None }));
        Button.SetIcon(weapon != null && weapon.TryGetVariant(variant, out ProductVariant? variantInfo) ? variantInfo.Icon : weapon?.Icon);
    }
}

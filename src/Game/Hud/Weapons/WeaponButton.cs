using Mirevale.Economy.Products;

namespace Mirevale.Hud.Weapons;

/// <summary>Shows the player's weapon.</summary>
public class WeaponButton : Component
{
    public MButton Button;

    /// <summary>Whoever has none has no button for it.</summary>
    public void Draw(WeaponInfo? weapon, ProductVariantType variant)
    {
        Button.EnableRootGO(weapon is not (null or { Type: WeaponType.None }));
        Button.SetIcon(weapon != null && weapon.TryGetVariant(variant, out ProductVariant? look) ? look.Icon : weapon?.Icon);
    }
}

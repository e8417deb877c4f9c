using Mirevale.Economy.Products;
using Mirevale.Gameplay;
using Mirevale.Gameplay.Roles;
using Mirevale.Hud;

namespace Mirevale.Equipment.Weapons;

/// <summary>Script commands for the player's weapon.</summary>
static class WeaponCommands
{
    /// <summary>Equips a weapon. It overrides the player's choice in the current level until the game closes. `variant` can be "None".</summary>
    [Command("weapon.take")]
    internal static void Take(string type, string variant)
    {
        WeaponInfo weapon = Assets.Get<WeaponInfo>("Content/WeaponInfos/" + type) ?? throw new PlayFailedException($"There is no weapon '{type}'.");
        Game.DataController.GetProductData(weapon.ProductId)!.Variant = Enum.Parse<ProductVariantType>(variant);
        GameSystem.inst.CurrentLevelInfo.Inventory.ForcedWeapon = new(true, weapon.Type);
        SPlayer.instance.weapons.carriedWeapon.SetPreviewWeapon(GameSystem.inst.GetPlayerWeapon(out ProductVariantType equippedVariant), equippedVariant);
        GameplayUI.inst.RagdollControls.DrawWeapon();
    }
}

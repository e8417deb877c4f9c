using Korvo.Audio;
using Mirevale.Data.Saving;
using Mirevale.Economy.Store;
using Mirevale.Stick.Skins;

namespace Mirevale.Economy.Products;

/// <summary>What the player takes with him into the levels.</summary>
static class Belongings
{
    static DataContainerController_Game Saved => Game.DataController;

    /// <summary>What he has he takes with him, in place of the oldest if there are too many. What he equips again he lays away, if he may go without.</summary>
    public static void TryAddProductToSelect(ProductInfo product)
    {
        if (Saved.GetProductData(product.ProductId) is not { State: ShopProductState.Unlocked })
            return;
        if (product is ProductVariant look)
        {
            SelectVariant(look.BaseProduct, look.VariantType);
            return;
        }
        ShopGroupInfo info = Game.contentManager.ShopGroupInfos.Find(info => info.Type == product.ProductType)!;
        ShopGroupController group = Saved.GetShopGroupData(info.GroupId);
        if (group.SelectedProducts.Contains(product.ProductId))
        {
            if (group.SelectedProducts.Count > info.MinSelectedItems)
                group.Remove(product.ProductId);
            else if (product is SkinInfo outfit)
                Saved.EquipSkin(outfit);   // older games put the campaign's hat on him beside the shop
            return;
        }
        while (group.SelectedProducts.Count >= info.MaxSelectedItems)
            group.RemoveAt(0);
        group.Add([product.ProductId]);
        if (product is SkinInfo skin)
            Saved.EquipSkin(skin);
        PlayEquipSound(product);
    }

    public static void SelectVariant(ProductInfo weapon, ProductVariantType look)
    {
        Saved.GetProductData(weapon.ProductId)!.Variant = look;
        PlayEquipSound(weapon);
    }

    /// <summary>Bare hands, and whatever else is nothing, are silent.</summary>
    public static void PlayEquipSound(ProductInfo product)
    {
        if (product.ProductId.EndsWith(".None"))
            return;
        if (product.ShopEquipSound is { } sound)
            AudioManager.Instance.Play2D(sound);
        else
            UIMisc.Instance.PlayEquipSound(product switch { WeaponInfo => EEquipType.Weapon, StuntInfoSO => EEquipType.Stunt, _ => EEquipType.Skin });
        EffectsManager.Vibrate(HapticPreset.Selection);
    }
}

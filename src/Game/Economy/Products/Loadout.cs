using Korvo.Audio;
using Mirevale.Data.Saving;
using Mirevale.Economy.Store;
using Mirevale.Stick.Skins;

namespace Mirevale.Economy.Products;

/// <summary>Equips the items the player takes into levels.</summary>
static class Loadout
{
    static DataContainerController_Game DataController => Game.DataController;

    /// <summary>Equips an unlocked product, or unequips it if it's already equipped. If the group is full, replaces the product that was equipped first.</summary>
    public static void TryAddProductToSelect(ProductInfo product)
    {
        if (DataController.GetProductData(product.ProductId) is not { State: ShopProductState.Unlocked })
            return;
        if (product is ProductVariant variant)
        {
            SelectVariant(variant.BaseProduct, variant.VariantType);
            return;
        }
        ShopGroupInfo info = Game.contentManager.ShopGroupInfos.Find(info => info.Type == product.ProductType)!;
        ShopGroupController group = DataController.GetShopGroupData(info.GroupId);
        if (group.SelectedProducts.Contains(product.ProductId))
        {
            if (group.SelectedProducts.Count > info.MinSelectedItems)
                group.Remove(product.ProductId);
            else if (product is SkinInfo outfit)
                DataController.EquipSkin(outfit);   // older versions equipped the campaign's hat without selecting it in the shop
            return;
        }
        while (group.SelectedProducts.Count >= info.MaxSelectedItems)
            group.RemoveAt(0);
        group.Add([product.ProductId]);
        if (product is SkinInfo skin)
            DataController.EquipSkin(skin);
        PlayEquipSound(product);
    }

    public static void SelectVariant(ProductInfo weapon, ProductVariantType variant)
    {
        DataController.GetProductData(weapon.ProductId)!.Variant = variant;
        PlayEquipSound(weapon);
    }

    /// <summary>Plays a product's equip sound. Empty slots, such as bare hands, are silent.</summary>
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

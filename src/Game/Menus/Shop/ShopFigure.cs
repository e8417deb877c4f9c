using Mirevale.Data.Saving;
using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Equipment.Vehicles;
using Mirevale.Menus.Preview;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Shop;

/// <summary>The figure in the shop. Shows off the selected product, along with the player's other equipment.</summary>
public class ShopFigure : Component
{
    const int MaxCachedOutfits = 5;   // how many outfits to try on before releasing their sprites, which take 4 MB each
    public UiRect Stage;   // the part of the window that shows the figure

    StickPreview _stickPreview;
    int _outfitCount;

    static DataContainerController_Game DataController => Game.DataController;
    static WeaponInfo BareHands => Game.contentManager.WeaponInfos.Find(static info => info.Type == WeaponType.None)!;

    public void Enter()
    {
        _stickPreview = StickPreviewManager.Inst.Create("shop");
        _stickPreview.ScreenArea = Stage;
        _stickPreview.Enable(true);
        AudioListenerManager.Inst.PushFollowTarget(_stickPreview.CameraFit!.Object);
    }

    public void Leave()
    {
        _stickPreview.Enable(false);
        _stickPreview.Object.Destroy();
        AudioListenerManager.Inst.PopFollowTarget();
    }

    public void PreviewProduct(ProductInfo? product)
    {
        _stickPreview.ClearVehicle();
        DrawSkin(product is SkinInfo skin && EconomyManager.IsLocked(skin) ? skin.GetSkinData() : DataController.EquipedSkin.Value);
        _stickPreview.DrawGadget(product as GadgetInfo ?? DataController.GetEquipedGadget());
        WeaponInfo equippedWeapon = DataController.GetEquipedWeapon();
        ProductVariantType variant = DataController.GetEquipedVariant(equippedWeapon.ProductId);
        switch (product)
        {
            case WeaponInfo weapon:
                HoldWeapon(weapon, DataController.GetEquipedVariant(weapon.ProductId));
                break;
            case WeaponVariantInfo { BaseProduct: WeaponInfo weapon } variantInfo:
                HoldWeapon(weapon, variantInfo.VariantType);
                break;
            case StuntInfoSO stunt:
                CarryOnBack(equippedWeapon, variant);
                _stickPreview.PlayStunt(stunt.StuntName);
                break;
            case VehicleInfo vehicle:
                CarryOnBack(equippedWeapon, variant);
                _stickPreview.DrawVehicle(vehicle);
                break;
            default:
                HoldWeapon(equippedWeapon, variant);
                break;
        }
    }

    /// <summary>Shows the player's own outfit without any equipment that could hide parts of it.</summary>
    public void PreviewOutfit()
    {
        _stickPreview.ClearVehicle();
        DrawSkin(DataController.EquipedSkin.Value);
        _stickPreview.DrawGadget(null);
        HoldWeapon(BareHands, ProductVariantType.None);
    }

    public void DrawSkin(SkinData skin) => _stickPreview.DrawSkin(skin);

    /// <summary>Zooms in on a body part, or shows the whole figure if <paramref name="bodyPart"/> is null.</summary>
    public void SetBodyPartToFollow(BodyPartInfo? bodyPart) => _stickPreview.SetBodyPartToFollow(bodyPart);

    /// <summary>Makes the figure react to new equipment.</summary>
    public void PlayReaction(ProductInfo product)
    {
        _stickPreview.Bounce();
        if (product is SkinInfo)
        {
            _stickPreview.EmitDust();
            if (++_outfitCount % MaxCachedOutfits == 0)
                Assets.ReleaseUnused();
        }
        if (product is WeaponInfo)
            _stickPreview.PlayWeaponKickback();
    }

    public void EmitConfetti() => _stickPreview.EmitConfetti();

    /// <summary>Renders the image for an outfit's card. Call this before the figure changes into something else.</summary>
    public async Task RenderCardImage(CustomSkinController skin)
    {
        if (!_stickPreview.Exists())
            return;
        Texture defaultTexture = SkinManager.inst.CustomSkinDefaultPreviewTexture;
        skin.SetPreviewTexture(await _stickPreview.RenderPreview(defaultTexture.Width, defaultTexture.Height));
    }

    void HoldWeapon(WeaponInfo weapon, ProductVariantType variant)
    {
        _stickPreview.DrawWeaponOnBack(BareHands, ProductVariantType.None);
        _stickPreview.DrawWeapon(weapon, variant, playRunIdle: true);
        _stickPreview.SetPreviewMode(PreviewMode.Weapon);
    }

    /// <summary>Moves the weapon to the figure's back to free its hands.</summary>
    void CarryOnBack(WeaponInfo weapon, ProductVariantType variant)
    {
        _stickPreview.DrawWeaponOnBack(weapon, variant);
        _stickPreview.DrawWeapon(BareHands, ProductVariantType.None, playRunIdle: false);
    }
}

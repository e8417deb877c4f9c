using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Equipment.Vehicles;
using Mirevale.Hud.Tutorial;
using Mirevale.Menus.Preview;
using Mirevale.Menus.Shop.Outfits;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Shop;

/// <summary>The cards of a group, and what the figure shows of the chosen one.</summary>
public partial class ShopScreen
{
    /// <summary>All of the list, and what its cards are created in.</summary>
    public SceneObject ProductsScrollView, ProductsRoot;
    public Template ProductButtonTemplate;

    /// <summary>The looks of a weapon that he owns, or what he can wear on a part of the body.</summary>
    public ProductScrollPanel ProductScrollPanel;
    public Label ProductName, RarityText;

    readonly List<ShopProductButton> _productButtons = [];

    static WeaponInfo BareHands => Game.contentManager.WeaponInfos.Find(static info => info.Type == WeaponType.None)!;

    /// <summary>That of the strip, if it is seen; else that of the pressed card.</summary>
    public ProductInfo? GetCurrentProduct() =>
        ProductScrollPanel is { IsEnabled: true, CurrentItem: { } item } ? item.Info : Game.contentManager.GetProductInfo(SelectedProduct.Value);

    public void DrawSkin(SkinData skin) => _stickPreview.DrawSkin(skin);

    /// <summary>As a press on its group, and one on its card.</summary>
    public void Choose(string productId)
    {
        ProductInfo product = Game.contentManager.GetProductInfo(productId)!;
        SelectedGroup.Value = product.ProductType;
        SkinTabs.Select(SkinTabType.Default);
        OnProductButtonClick(product);
    }

    /// <summary>Marks the cards of what he has with him, and the pressed one.</summary>
    public void UpdateSelection()
    {
        List<string> equiped = [.. Group.SelectedProducts];
        foreach (ShopProductButton button in _productButtons)
        {
            string id = button.Info.ProductId;
            button.SetSelected(id == SelectedProduct.Value, equiped.Contains(id), equiped.IndexOf(id), equiped.Count);
            button.UpdateIsNew();
        }
        UpdateProductScrollPanel();
    }

    public void UpdateProductName()
    {
        DrawTitle();
        ProductInfo? product = GetCurrentProduct();
        (ProductName.Text, RarityText.Text) = product switch
        {
            null => ("", ""),
            { ProductId: CustomSkinProduct } => (OwnName, ""),
            GadgetInfo { Type: GadgetType.None } => (MFormat.ProductName(product, new()), ""),
            VehicleInfo => (MFormat.ProductName(product, new()), $"{RarityOf(product)} · {MFormat.Localize("Shop.WhereToRide")}"),
            _ => (MFormat.ProductName(product, new()), RarityOf(product)),
        };
        RarityText.Object.Active = RarityText.Text != "";
        if (Game.contentManager.RarityInfos.Find(info => info.Rarity == product?.Rarity) is { } rarity)
            RarityText.Color = Color.Mix(rarity.Color, Color.White, 0.4f);
    }

    public void PreviewProduct(ProductInfo? product)
    {
        _stickPreview.ClearVehicle();
        WeaponInfo equiped = Saved.GetEquipedWeapon();
        ProductVariantType variant = Saved.GetEquipedVariant(equiped.ProductId);
        switch (product)
        {
            case WeaponInfo weapon:
                Hold(weapon, Saved.GetEquipedVariant(weapon.ProductId));
                break;
            case WeaponVariantInfo { BaseProduct: WeaponInfo weapon } look:
                Hold(weapon, look.VariantType);
                break;
            case StuntInfoSO stunt:
                Shoulder(equiped, variant);
                _stickPreview.PlayStunt(stunt.StuntName);
                break;
            case VehicleInfo vehicle:
                Shoulder(equiped, variant);
                _stickPreview.DrawVehicle(vehicle);
                break;
            case null or SkinInfo when IsCustomSkinMode:
                Hold(BareHands, ProductVariantType.None);   // nothing hides what he puts together
                break;
            default:
                Hold(equiped, variant);
                break;
        }
        if (product is SkinInfo skin)
            DrawSkin(IsLocked(skin) ? skin.GetSkinData() : Saved.EquipedSkin.Value);
        if (product is GadgetInfo gadget)
            _stickPreview.DrawGadget(gadget);
        Music.IsBusy = product != null && IsLocked(product);
        UpdateProductName();
    }

    static bool IsLocked(ProductInfo product) => Saved.GetProductData(product.ProductId)!.State == ShopProductState.Locked;

    static string RarityOf(ProductInfo product) => MFormat.Localize($"rarity.{product.Rarity}");

    /// <summary>What the player would take along, whatever was tried on.</summary>
    void DrawEquiped()
    {
        DrawSkin(Saved.EquipedSkin.Value);
        _stickPreview.DrawGadget(IsCustomSkinMode ? null : Saved.GetEquipedGadget());
    }

    void Hold(WeaponInfo weapon, ProductVariantType variant)
    {
        _stickPreview.DrawWeaponOnBack(BareHands, ProductVariantType.None);
        _stickPreview.DrawWeapon(weapon, variant, playRunIdle: true);
        _stickPreview.SetPreviewMode(PreviewMode.Weapon);
    }

    /// <summary>His hands are busy.</summary>
    void Shoulder(WeaponInfo weapon, ProductVariantType variant)
    {
        _stickPreview.DrawWeaponOnBack(weapon, variant);
        _stickPreview.DrawWeapon(BareHands, ProductVariantType.None, playRunIdle: false);
    }

    void MakeProductButtons()
    {
        ProductsRoot.DestroyAllChildren();
        _productButtons.Clear();
        foreach (ProductInfo product in Shown(SelectedGroup.Value))
        {
            var button = ProductButtonTemplate.Create<ShopProductButton>(ProductsRoot);
            button.Object.Name = product.ProductId;
            button.Get<TutorialObjectTag>()!.Tag += product.ProductId;
            button.Draw(product, Saved.GetProductData(product.ProductId)!);
            button.OnClickEvent += () => OnProductButtonClick(product);
            _productButtons.Add(button);
        }
    }

    static IEnumerable<ProductInfo> Shown(ProductType group) => Game.contentManager.AllProductsInfo
        .Where(product => product.ProductType == group && product.DisplayInShop)
        .OrderBy(static product => product.ExplicitShopIndex).ThenBy(static product => product.Price.GetComparableValue());

    /// <summary>What is seen for the first time takes a moment, which nobody notices while he looks at the cards.</summary>
    IEnumerator<After> PrepareTemplates()
    {
        foreach (Template template in _productButtons.SelectMany(static button => TemplatesOf(button.Info)).ToList())
        {
            yield return After.Frame;
            _ = template.Sample;
        }
    }

    static IEnumerable<Template> TemplatesOf(ProductInfo product) => product switch
    {
        WeaponInfo { TemplateRef.Asset: { } weapon } => [weapon],
        VehicleInfo { Template.Asset: { } vehicle } => [vehicle],
        GadgetInfo { PreviewTemplate.Asset: { } gadget } => [gadget],
        SkinInfo skin => skin.GetSkinData().ToOutfitItems(),
        _ => [],
    };

    void OnSelectedProductChanged(string previous, string next)
    {
        ProductInfo? product = Game.contentManager.GetProductInfo(next);
        if (product != null)
            Saved.GetProductData(next)!.IsNew = false;
        DrawGroupButtons();
        UpdateSelection();
        UpdateBuyButtons(GetCurrentProduct());
        PreviewProduct(product);
    }

    /// <summary>Shown where a weapon that he owns has more than one look.</summary>
    void UpdateProductScrollPanel()
    {
        UpdateCustomSkinSection();
        if (IsDressing)
        {
            DrawWardrobe();
            return;
        }
        WeaponInfo? weapon = Game.contentManager.GetProductInfo(SelectedProduct.Value) is WeaponInfo { Variants.Count: > 0 } chosen && !IsLocked(chosen) ? chosen : null;
        ProductScrollPanel.Enable(weapon != null);
        if (weapon == null)
            return;
        ProductScrollPanel.Draw([new(weapon), .. weapon.Variants.Select(static look => new ProductScrollItem(look))]);
        SelectVariantFromTypeInPanel(Saved.GetEquipedVariant(weapon.ProductId));
    }
}

using Korvo.Audio;
using Mirevale.Economy;
using Mirevale.Economy.Currencies;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Equipment.Vehicles;
using Mirevale.Hud.Tutorial;
using Mirevale.Menus.Shop.Outfits;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Shop;

/// <summary>The cards of a group, the strip with what belongs to the pressed one, and what the player takes with him.</summary>
public partial class ShopScreen
{
    /// <summary>All of the list, and what its cards are created in.</summary>
    public SceneObject ProductsScrollView, ProductsRoot;
    public Template ProductButtonTemplate;

    /// <summary>The looks of a weapon that he owns, or what he can wear on a part of the body.</summary>
    public ProductScrollPanel ProductScrollPanel;
    public MButton SwapItemsButton;

    const int BanknotesSeen = 8;

    readonly List<ShopProductButton> _productButtons = [];
    Routine? _preparation;

    /// <summary>That of the strip, if it is seen; else that of the pressed card.</summary>
    public ProductInfo? GetCurrentProduct() =>
        ProductScrollPanel is { IsEnabled: true, CurrentItem: { } item } ? item.Info : Game.contentManager.GetProductInfo(SelectedProduct.Value);

    /// <summary>As a press on its group, and one on its card.</summary>
    public void Choose(string productId)
    {
        ProductInfo product = Game.contentManager.GetProductInfo(productId)!;
        SelectedGroup.Value = product.ProductType;
        SkinTabs.Select(SkinTabType.Default);
        OnProductButtonClick(product);
    }

    /// <summary>What he has he takes with him, in place of the oldest if there are too many. What he equips again he lays away, if he may go without.</summary>
    public static void TryAddProductToSelect(ProductInfo product)
    {
        if (Saved.GetProductData(product.ProductId) is not { State: ShopProductState.Unlocked })
            return;
        if (product is ProductVariant look)
        {
            TakeLook(look.BaseProduct, look.VariantType);
            return;
        }
        ShopGroupInfo info = Game.contentManager.ShopGroupInfos.Find(info => info.Type == product.ProductType)!;
        ShopGroupController group = Saved.GetShopGroupData(info.GroupId);
        if (group.SelectedProducts.Contains(product.ProductId))
        {
            if (group.SelectedProducts.Count > info.MinSelectedItems)
                group.Remove(product.ProductId);
            return;
        }
        while (group.SelectedProducts.Count >= info.MaxSelectedItems)
            group.RemoveAt(0);
        group.Add([product.ProductId]);
        if (product is SkinInfo skin)
            Saved.Wear(skin);
        PlayEquipSound(product);
    }

    static void TakeLook(ProductInfo weapon, ProductVariantType look)
    {
        Saved.GetProductData(weapon.ProductId)!.Variant = look;
        PlayEquipSound(weapon);
    }

    /// <summary>Bare hands, and whatever else is nothing, are silent.</summary>
    static void PlayEquipSound(ProductInfo product)
    {
        if (product.ProductId.EndsWith(".None"))
            return;
        if (product.ShopEquipSound is { } sound)
            AudioManager.Instance.Play2D(sound);
        else
            UIMisc.Instance.PlayEquipSound(product switch { WeaponInfo => EEquipType.Weapon, StuntInfoSO => EEquipType.Stunt, _ => EEquipType.Skin });
        EffectsManager.Vibrate(HapticPreset.Selection);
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
        _preparation?.Stop();
        _preparation = Run(PrepareTemplates());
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

    /// <summary>Marks the cards of what he has with him, and the pressed one.</summary>
    void UpdateSelection()
    {
        List<string> equiped = [.. Group.SelectedProducts];
        foreach (ShopProductButton button in _productButtons)
        {
            string id = button.Info.ProductId;
            button.SetSelected(id == SelectedProduct.Value, equiped.Contains(id), equiped.IndexOf(id), equiped.Count);
            button.UpdateIsNew();
        }
        SwapItemsButton.EnableRootGO(equiped.Count > 1);
    }

    /// <summary>The last press may come when the shop is closing already.</summary>
    void OnProductButtonClick(ProductInfo product)
    {
        if (!IsOpen)
            return;
        TryAddProductToSelect(product);
        SelectedProduct.SetValueForceNotify(product.ProductId);
        Figure.React(product);
        TellTutorial("ShopProductSelect_" + product.ProductId);
    }

    void OnSelectedProductChanged(string previous, string next)
    {
        if (Game.contentManager.GetProductInfo(next) != null)
            Saved.GetProductData(next)!.IsNew = false;
        UpdateProductScrollPanel();
        Draw();
    }

    /// <summary>The first becomes the last.</summary>
    void OnButtonClick_SwapItems()
    {
        string first = Group.SelectedProducts[0];
        Group.RemoveAt(0);
        Group.Add([first]);
        Draw();
    }

    /// <summary>Shown where a weapon that he owns has more than one look, and where he dresses.</summary>
    void UpdateProductScrollPanel()
    {
        if (IsDressing)
        {
            DrawWardrobe();
            return;
        }
        WeaponInfo? weapon = Game.contentManager.GetProductInfo(SelectedProduct.Value) is WeaponInfo { Variants.Count: > 0 } chosen && !EconomyManager.IsLocked(chosen) ? chosen : null;
        ProductScrollPanel.Enable(weapon != null);
        if (weapon == null)
            return;
        ProductScrollPanel.Draw([new(weapon), .. weapon.Variants.Select(static look => new ProductScrollItem(look))]);
        SelectVariantFromTypeInPanel(Saved.GetEquipedVariant(weapon.ProductId));
    }

    void SelectVariantFromTypeInPanel(ProductVariantType type) =>
        ProductScrollPanel.SetIndexFromItem(item => item.Info is ProductVariant look ? look.VariantType == type : type == ProductVariantType.None);

    /// <summary>What he owns is equipped as soon as it is in the middle.</summary>
    void ProductScrollPanel_OnProductChanged(ProductScrollItem item)
    {
        if (item.Info is SkinInfo skin)
        {
            Dress(skin);
            return;
        }
        if (item.Info is WeaponInfo weapon)
            TakeLook(weapon, ProductVariantType.None);
        else
            TryAddProductToSelect(item.Info);
        Draw();
    }

    /// <summary>The list stays where it stands. Who looks at something else by now sees only other prices.</summary>
    void ShowBought(ProductInfo product, Currency price)
    {
        if (!IsOpen)
            return;
        foreach (ShopProductButton button in _productButtons)
            button.Draw(button.Info, Saved.GetProductData(button.Info.ProductId)!);
        if (GetCurrentProduct() != product || EconomyManager.IsLocked(product))   // more ads to watch
        {
            Draw();
            return;
        }
        SendMoney(price);
        SelectedProduct.CallNotify();
        Figure.Celebrate();
    }

    /// <summary>From its counter to the card.</summary>
    void SendMoney(Currency price)
    {
        var counters = new List<CurrencyText>();
        Object.AllBelow(counters);
        ShopProductButton? card = _productButtons.Find(button => button.Info.ProductId == SelectedProduct.Value);
        if (card == null || counters.Find(counter => counter.CurrencyType == price.Type) is not { } counter)
            return;
        UIEffects.inst.SpawnCurrencyParticle(new()
        {
            Type = price.Type,
            ParticlesCount = BanknotesSeen,
            SpawnPosition = counter.Object.Position,
            TargetPosition = card.Object.Position,
        });
    }
}

using Mirevale.Economy;
using Mirevale.Economy.Currencies;
using Mirevale.Economy.Products;
using Mirevale.Equipment.Vehicles;
using Mirevale.Hud.Tutorial;
using Mirevale.Menus.Shop.Outfits;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Shop;

/// <summary>Handles the product cards and the carousel, which offers more choices for the selected product.</summary>
public partial class ShopScreen
{
    public SceneObject ProductsScrollView,   // the whole list
        ProductsRoot;   // the parent of the cards
    public Template ProductButtonTemplate;

    /// <summary>A carousel with the variants of a weapon the player owns, or with everything they can wear on a body part.</summary>
    public ProductScrollPanel ProductScrollPanel;
    public MButton SwapItemsButton;

    const int MoneyParticleCount = 8;

    readonly List<ShopProductButton> _productButtons = [];
    Routine? _preloadRoutine;

    /// <summary>Returns the product selected in the carousel or, if that's hidden, the product on the selected card.</summary>
    public ProductInfo? GetCurrentProduct() =>
        ProductScrollPanel is { IsEnabled: true, CurrentItem: { } item } ? item.Info : Game.contentManager.GetProductInfo(SelectedProduct.Value);

    /// <summary>Opens a product's group and clicks its card.</summary>
    public void ChooseProduct(string productId)
    {
        ProductInfo product = Game.contentManager.GetProductInfo(productId)!;
        SelectedGroup.Value = product.ProductType;
        SkinTabs.Select(SkinTabType.Default);
        OnProductButtonClick(product);
    }

    void CreateProductButtons()
    {
        ProductsRoot.DestroyAllChildren();
        _productButtons.Clear();
        foreach (ProductInfo product in GetShownProducts(SelectedGroup.Value))
        {
            var button = ProductButtonTemplate.Create<ShopProductButton>(ProductsRoot);
            button.Object.Name = product.ProductId;
            button.Get<TutorialObjectTag>()!.Tag += product.ProductId;
            button.Draw(product, DataController.GetProductData(product.ProductId)!);
            button.OnClickEvent += () => OnProductButtonClick(product);
            _productButtons.Add(button);
        }
        _preloadRoutine?.Stop();
        _preloadRoutine = Run(PreloadTemplates());
    }

    /// <summary>Returns a group's products. Leaves out any the player would have to buy while there's no way to pay for them, e.g. because the server has taken them off sale.</summary>
    static IEnumerable<ProductInfo> GetShownProducts(ProductType group) => Game.contentManager.AllProductsInfo
        .Where(product => product.ProductType == group && product.DisplayInShop && (!product.CanBuyInShop || !EconomyManager.IsLocked(product) || EconomyManager.Inst.IsForSale(product)))
        .OrderBy(static product => product.ExplicitShopIndex).ThenBy(static product => product.Price.GetComparableValue());

    /// <summary>Builds each product once while the player is looking at the cards, so its assets are already loaded when the player selects it. Doesn't keep the results, so unused assets can be released later.</summary>
    IEnumerator<After> PreloadTemplates()
    {
        foreach (Template template in _productButtons.SelectMany(static button => GetTemplates(button.Info)).ToList())
        {
            yield return After.Frame;
            template.Build();
        }
    }

    static IEnumerable<Template> GetTemplates(ProductInfo product) => product switch
    {
        WeaponInfo { TemplateRef.Asset: { } weapon } => [weapon],
        VehicleInfo { Template.Asset: { } vehicle } => [vehicle],
        GadgetInfo { PreviewTemplate.Asset: { } gadget } => [gadget],
        SkinInfo skin => skin.GetSkinData().ToOutfitItems(),
        _ => [],
    };

    /// <summary>Marks the selected card and the equipped products.</summary>
    void UpdateSelection()
    {
        List<string> equippedIds = [.. Group.SelectedProducts];
        foreach (ShopProductButton button in _productButtons)
        {
            string id = button.Info.ProductId;
            button.SetSelected(id == SelectedProduct.Value, equippedIds.Contains(id), equippedIds.IndexOf(id), equippedIds.Count);
            button.UpdateIsNew();
        }
        SwapItemsButton.EnableRootGO(equippedIds.Count > 1);
    }

    /// <summary>Selects a product, and equips it if the player owns it. Ignores clicks while the shop is closing.</summary>
    void OnProductButtonClick(ProductInfo product)
    {
        if (!IsOpen)
            return;
        Loadout.TryAddProductToSelect(product);
        SelectedProduct.SetValueForceNotify(product.ProductId);
        Figure.PlayReaction(product);
        EventManager.instance.TriggerEvent(new TutorialEvent($"ShopProductSelect_{product.ProductId}"));
    }

    void OnSelectedProductChanged(string previous, string next)
    {
        if (Game.contentManager.GetProductInfo(next) != null)
            DataController.GetProductData(next)!.IsNew = false;
        UpdateProductScrollPanel();
        Draw();
    }

    /// <summary>Moves the first equipped product to the end of the list.</summary>
    void OnButtonClick_SwapItems()
    {
        string firstId = Group.SelectedProducts[0];
        Group.RemoveAt(0);
        Group.Add([firstId]);
        Draw();
    }

    /// <summary>Shows the carousel while the player is dressing a body part or has selected one of their weapons with variants.</summary>
    void UpdateProductScrollPanel()
    {
        if (IsEditingBodyPart)
        {
            DrawWardrobe();
            return;
        }
        WeaponInfo? weapon = Game.contentManager.GetProductInfo(SelectedProduct.Value) is WeaponInfo { Variants.Count: > 0 } selectedWeapon && !EconomyManager.IsLocked(selectedWeapon) ? selectedWeapon : null;
        ProductScrollPanel.Enable(weapon != null);
        if (weapon == null)
            return;
        ProductScrollPanel.Draw([new(weapon), .. weapon.Variants.Select(static variant => new ProductScrollItem(variant))]);
        SelectVariantFromTypeInPanel(DataController.GetEquipedVariant(weapon.ProductId));
    }

    void SelectVariantFromTypeInPanel(ProductVariantType type) =>
        ProductScrollPanel.SetIndexFromItem(item => item.Info is ProductVariant variant ? variant.VariantType == type : type == ProductVariantType.None);

    /// <summary>Equips the product in the middle of the carousel.</summary>
    void ProductScrollPanel_OnProductChanged(ProductScrollItem item)
    {
        if (item.Info is SkinInfo skin)
        {
            DressBodyPart(skin);
            return;
        }
        if (item.Info is WeaponInfo weapon)
            Loadout.SelectVariant(weapon, ProductVariantType.None);
        else
            Loadout.TryAddProductToSelect(item.Info);
        Draw();
    }

    void DrawCards()
    {
        foreach (ShopProductButton button in _productButtons)
            button.Draw(button.Info, DataController.GetProductData(button.Info.ProductId)!);
    }

    /// <summary>Updates the prices when the player earns money. After a purchase, <see cref="ShowPurchase"/> does this.</summary>
    void OnCurrencyChanged(Currency prev, Currency next, CurrencyChangedArgs args)
    {
        if (next.Amount > prev.Amount)
            DrawPrices();
    }

    void DrawPrices()
    {
        if (!IsOpen)
            return;
        DrawCards();
        Checkout.UpdateBuyButtons(OfferedProduct);
    }

    /// <summary>Shows the result of a purchase without scrolling the list. Only celebrates if the product is fully paid for and still selected.</summary>
    void ShowPurchase(ProductInfo product, Currency price)
    {
        if (!IsOpen)
            return;
        DrawCards();
        if (GetCurrentProduct() != product || EconomyManager.IsLocked(product))   // the product may need more ads
        {
            Draw();
            return;
        }
        SpawnFlyingMoney(price);
        SelectedProduct.CallNotify();
        Figure.EmitConfetti();
    }

    /// <summary>Makes money fly from its counter to the product's card.</summary>
    void SpawnFlyingMoney(Currency price)
    {
        ShopProductButton? card = _productButtons.Find(button => button.Info.ProductId == SelectedProduct.Value);
        if (card == null || Object.GetAllInChildren<CurrencyText>().Find(counter => counter.CurrencyType == price.Type) is not { } counter)
            return;
        UIEffects.inst.SpawnCurrencyParticle(new()
        {
            Type = price.Type,
            ParticlesCount = MoneyParticleCount,
            SpawnPosition = counter.Object.Position,
            TargetPosition = card.Object.Position,
        });
    }
}

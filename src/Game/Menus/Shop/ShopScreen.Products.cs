using Mirevale.Economy;
using Mirevale.Economy.Currencies;
using Mirevale.Economy.Products;
using Mirevale.Equipment.Vehicles;
using Mirevale.Hud.Tutorial;
using Mirevale.Menus.Shop.Outfits;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Shop;

/// <summary>The cards of a group, and the strip with what belongs to the pressed one.</summary>
public partial class ShopScreen
{
    /// <summary>All of the list, and what its cards are created in.</summary>
    public SceneObject ProductsScrollView, ProductsRoot;
    public Template ProductButtonTemplate;

    /// <summary>The looks of a weapon that he owns, or what he can wear on a part of the body.</summary>
    public ProductScrollPanel ProductScrollPanel;
    public MButton SwapItemsButton;

    const int MoneyParticleCount = 8;

    readonly List<ShopProductButton> _productButtons = [];
    Routine? _preloadRoutine;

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

    void MakeProductButtons()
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

    /// <summary>Without what a server's settings keep from sale.</summary>
    static IEnumerable<ProductInfo> GetShownProducts(ProductType group) => Game.contentManager.AllProductsInfo
        .Where(product => product.ProductType == group && product.DisplayInShop && (!product.CanBuyInShop || !EconomyManager.IsLocked(product) || EconomyManager.Inst.IsForSale(product)))
        .OrderBy(static product => product.ExplicitShopIndex).ThenBy(static product => product.Price.GetComparableValue());

    /// <summary>What is seen for the first time takes a moment, which nobody notices while he looks at the cards. What is built for it isn't kept: it would hold the pictures of all outfits.</summary>
    IEnumerator<After> PreloadTemplates()
    {
        foreach (Template template in _productButtons.SelectMany(static button => TemplatesOf(button.Info)).ToList())
        {
            yield return After.Frame;
            template.Build();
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
        Belongings.TryAddProductToSelect(product);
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
        ProductScrollPanel.Draw([new(weapon), .. weapon.Variants.Select(static variant => new ProductScrollItem(variant))]);
        SelectVariantFromTypeInPanel(DataController.GetEquipedVariant(weapon.ProductId));
    }

    void SelectVariantFromTypeInPanel(ProductVariantType type) =>
        ProductScrollPanel.SetIndexFromItem(item => item.Info is ProductVariant variant ? variant.VariantType == type : type == ProductVariantType.None);

    /// <summary>What he owns is equipped as soon as it is in the middle.</summary>
    void ProductScrollPanel_OnProductChanged(ProductScrollItem item)
    {
        if (item.Info is SkinInfo skin)
        {
            Dress(skin);
            return;
        }
        if (item.Info is WeaponInfo weapon)
            Belongings.SelectVariant(weapon, ProductVariantType.None);
        else
            Belongings.TryAddProductToSelect(item.Info);
        Draw();
    }

    void DrawCards()
    {
        foreach (ShopProductButton button in _productButtons)
            button.Draw(button.Info, DataController.GetProductData(button.Info.ProductId)!);
    }

    /// <summary>Whoever has earned here what he lacked sees that he can pay by now. What he pays himself is drawn once the thing is his.</summary>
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
        Counter.UpdateBuyButtons(OfferedProduct);
    }

    /// <summary>The list stays where it stands. Who looks at something else by now sees only other prices.</summary>
    void ShowBought(ProductInfo product, Currency price)
    {
        if (!IsOpen)
            return;
        DrawCards();
        if (GetCurrentProduct() != product || EconomyManager.IsLocked(product))   // more ads to watch
        {
            Draw();
            return;
        }
        SpawnFlyingMoney(price);
        SelectedProduct.CallNotify();
        Figure.Celebrate();
    }

    /// <summary>From its counter to the card.</summary>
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

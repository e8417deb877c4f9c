using Korvo.Audio;
using Mirevale.Economy;
using Mirevale.Economy.Currencies;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Gameplay;
using Mirevale.Services;
using Mirevale.Stick.Skins;

namespace Mirevale.Menus.Shop;

/// <summary>How things are equipped and bought.</summary>
public partial class ShopScreen
{
    /// <summary>The first is the yellow one.</summary>
    public List<BuyProductMButton> BuyButtons;
    public SceneObject BuyButtonsRoot, LockedRoot;
    public Label LockedText;
    public UIFillbar LockedProgress;
    public MButton SwapItemsButton;

    /// <summary>Can be read on yellow and on grey.</summary>
    static readonly Color TooDear = Color.Parse("#A91F45");

    /// <summary>In real seconds: until the question has faded, and what he gets can be seen.</summary>
    const double QuestionFades = 0.15;

    const int BanknotesSeen = 8;

    /// <summary>From the press to the answer, other presses do nothing.</summary>
    bool _isBuying;

    /// <summary>What he has he takes with him, in place of the oldest if there are too many. What he equips again he lays away, if he may go without.</summary>
    public void TryAddProductToSelect(ProductInfo product)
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
            Wear(skin);
        PlayEquipSound(product);
    }

    void OnProductButtonClick(ProductInfo product)
    {
        TryAddProductToSelect(product);
        SwapItemsButton.EnableRootGO(Group.SelectedProducts.Count > 1);
        SelectedProduct.SetValueForceNotify(product.ProductId);
        _stickPreview.Spring();
        if (product is SkinInfo)
            _stickPreview.Puff();
        if (product is WeaponInfo)
            _stickPreview.PlayWeaponKickback();
        TellTutorial("ShopProductSelect_" + product.ProductId);
    }

    /// <summary>The first becomes the last.</summary>
    void OnButtonClick_SwapItems()
    {
        string first = Group.SelectedProducts[0];
        Group.RemoveAt(0);
        Group.Add([first]);
        UpdateSelection();
    }

    static void Wear(SkinInfo skin) => (Saved.EquipedSkin.Value, Game.Data.Player.SelectedCustomSkinId) = (skin.GetSkinData(), "");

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

    void UpdateBuyButtons(ProductInfo? product)
    {
        bool isLocked = product != null && IsLocked(product);
        List<Currency> prices = isLocked && EconomyManager.Inst.IsForSale(product!) ? [.. EconomyManager.Inst.Offered(product!.Price)] : [];
        if (prices.Find(EconomyManager.Inst.CanBuyForCurrency) is { } first)
            (prices[prices.IndexOf(first)], prices[0]) = (prices[0], first);
        foreach ((int i, BuyProductMButton button) in BuyButtons.Index())
        {
            button.EnableRootGO(i < prices.Count);
            if (i >= prices.Count)
                continue;
            button.Construct(prices[i], Saved.GetProductData(product!.ProductId)!);
            button.PriceText.Color = EconomyManager.Inst.CanBuy(prices[i], out _) ? button.Text!.Color : TooDear;
        }
        BuyButtonsRoot.Active = prices.Count > 0;
        LockedRoot.Active = isLocked && prices.Count == 0;
        if (LockedRoot.Active)
            DrawDemand(product!);
    }

    void DrawDemand(ProductInfo product)
    {
        LockedText.Text = ShopProductButton.Demand(product);
        float? progress = product.UnlockRequirement?.Check().Progress;
        LockedProgress.Object.Active = progress > 0;
        LockedProgress.Set(progress ?? 0, instant: true);
    }

    async Task OnBuyButtonClick(Currency price)
    {
        if (_isBuying || GetCurrentProduct() is not { } product)
            return;
        _isBuying = true;
        try
        {
            if ((await EconomyManager.Inst.TryBuy(price, ArgsFor(product, price))).Result != BuyResult.Success)
                return;
            await After.RealSeconds(QuestionFades);
            if (this.Exists() && IsOpen)
                ShowBought(product, price);
        }
        finally
        {
            _isBuying = false;
        }
    }

    TryBuyArgs ArgsFor(ProductInfo product, Currency price) => new()
    {
        AdsPlacement = AdPlacement.ProductForAds,
        ConfirmDialogText = price.Type == CurrencyType.Ads || GameSystem.IsTutorial ? null : MFormat.Localize("Screen.BuyDialog.Message", MFormat.ProductName(product, new()), MFormat.CurrencyStr(price)),
        ServerSide = price.Type == CurrencyType.Coins ? new() { SpendType = TryBuyArgs.ServerSidePurchase.Product, SpendId = product.ProductId } : null,
        Give = () => Give(product, price),
        IsFreeByNow = () => !IsLocked(product),
    };

    void Give(ProductInfo product, Currency price)
    {
        ProductData data = Saved.GetProductData(product.ProductId)!;
        if (!EconomyManager.IsPaidFor(data, price))
            return;
        EconomyManager.Inst.GiveBought(product);
        data.IsNew = false;
        TryAddProductToSelect(product);
        EffectsManager.Vibrate(HapticPreset.HeavyImpact);
    }

    /// <summary>The list stays where it stands. Who looks at something else by now sees only other prices.</summary>
    void ShowBought(ProductInfo product, Currency price)
    {
        foreach (ShopProductButton button in _productButtons)
            button.Draw(button.Info, Saved.GetProductData(button.Info.ProductId)!);
        if (GetCurrentProduct() != product)
            return;
        if (IsLocked(product))   // more ads to watch
        {
            UpdateBuyButtons(product);
            return;
        }
        SendMoney(price);
        SwapItemsButton.EnableRootGO(Group.SelectedProducts.Count > 1);
        SelectedProduct.CallNotify();
        _stickPreview.Celebrate();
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

    void SelectVariantFromTypeInPanel(ProductVariantType type) =>
        ProductScrollPanel.SetIndexFromItem(item => item.Info is ProductVariant look ? look.VariantType == type : type == ProductVariantType.None);

    /// <summary>A look that he owns is equipped as soon as it is in the middle.</summary>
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
        PreviewProduct(item.Info);
        UpdateBuyButtons(item.Info);
    }
}

using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Gameplay;
using Mirevale.Online;
using Mirevale.Online.Connection;
using Mirevale.Services.Ads;

namespace Mirevale.Menus.Shop;

/// <summary>Sells the selected product. Shows its price, or how to earn it.</summary>
public class ShopCheckout : Component
{
    public List<BuyProductMButton> BuyButtons;
    public SceneObject BuyButtonsRoot, LockedRoot;
    public Label LockedText;
    public UIFillbar LockedProgress;

    static readonly Color UnaffordableColor = Color.Parse("#A91F45"), UnaffordableColorOnGrey = Color.Parse("#500A20");   // readable on yellow and on grey
    const double DialogFadeTime = 0.15;   // seconds (real time) until the dialog no longer covers the figure

    ProductInfo? _product;
    bool _isBuying;   // clicks are ignored during a purchase

    /// <summary>Raised after each payment. Products priced in ads take several payments.</summary>
    public event Action<ProductInfo, Currency>? OnPaid;

    public void UpdateBuyButtons(ProductInfo? product)
    {
        _product = product;
        bool isLocked = product != null && EconomyManager.IsLocked(product);
        List<Currency> prices = isLocked && EconomyManager.Inst.IsForSale(product!) ? [.. EconomyManager.Inst.GetPaymentOptions(product!.Price)] : [];
        if (prices.Find(EconomyManager.Inst.CanBuyForCurrency) is { } affordable)
            (prices[prices.IndexOf(affordable)], prices[0]) = (prices[0], affordable);
        foreach ((int i, BuyProductMButton button) in BuyButtons.Index())
        {
            button.EnableRootGO(i < prices.Count);
            if (i >= prices.Count)
                continue;
            button.Construct(prices[i], GetData(product!));
            button.PriceText.Color = EconomyManager.Inst.CanBuy(prices[i], out _) ? button.Text!.Color : i == 0 ? UnaffordableColor : UnaffordableColorOnGrey;
        }
        BuyButtonsRoot.Active = prices.Count > 0;
        LockedRoot.Active = isLocked && prices.Count == 0;
        if (LockedRoot.Active)
            DrawRequirement(product!);
    }

    protected override void OnCreated()
    {
        foreach (BuyProductMButton button in BuyButtons)
            button.OnClickEvent += () => OnBuyButtonClick(button.Price!).Forget();
    }

    static ProductData GetData(ProductInfo product) => Game.DataController.GetProductData(product.ProductId)!;

    void DrawRequirement(ProductInfo product)
    {
        LockedText.Text = ShopProductButton.GetRequirementText(product);
        float? progress = product.UnlockRequirement?.Check().Progress;
        LockedProgress.Object.Active = progress > 0;
        LockedProgress.Set(progress ?? 0, instant: true);
    }

    async Task OnBuyButtonClick(Currency price)
    {
        if (_isBuying || _product is not { } product)
            return;
        if (NeedsServer(product, price))
        {
            MessageScreen.Warning("", MFormat.Localize("Server.IsMissing"));
            return;
        }
        if (EconomyManager.IsPurchasePending(product))
            price = product.Price.GetCurrencyBy(CurrencyType.Coins) ?? price;   // the player may have already spent the coins on this purchase, so don't charge another currency as well
        if (price.Type == CurrencyType.Coins && Network.ApiClient is { IsPullingCloudSave: true })
        {
            // another save may be about to replace the current one, and anything bought now would be lost
            if (Game.IsMenu)
                ScreenManager.inst.HideAll();   // the search for other saves continues once the shop and all screens behind it are closed
            else
                MessageScreen.Warning("", MFormat.Localize("CloudSave.ComesFirst"));
            return;
        }
        _isBuying = true;
        using var buyingGuard = new DisposableAction(() => _isBuying = false);
        if ((await EconomyManager.Inst.TryBuy(price, CreateBuyArgs(product, price))).Result != BuyResult.Success)
            return;
        await After.RealSeconds(DialogFadeTime);
        if (this.Exists())
            OnPaid?.Invoke(product, price);
    }

    /// <summary>Returns whether the player is offline and the purchase involves coins, which are kept on the server.</summary>
    static bool NeedsServer(ProductInfo product, Currency price) => !InternetChecker.Inst.IsConnected.Value && (EconomyManager.IsPurchasePending(product)
        || !EconomyManager.Inst.CanBuy(price, out _) && product.Price.GetCurrencyBy(CurrencyType.Coins) is { } coins && EconomyManager.Inst.CanBuyForCurrency(coins));

    static TryBuyArgs CreateBuyArgs(ProductInfo product, Currency price) => new()
    {
        AdsPlacement = AdPlacement.ProductForAds,
        ConfirmDialogText = price.Type == CurrencyType.Ads || !GameSystem.Rules.AllowsDistractions ? null : MFormat.Localize("Screen.BuyDialog.Message", MFormat.ProductName(product, new()), MFormat.CurrencyStr(price)),
        ServerSide = price.Type == CurrencyType.Coins ? new() { SpendType = TryBuyArgs.ServerSidePurchase.Product, SpendId = product.ProductId } : null,
        GiveItem = () => ApplyPayment(product, price),
        IsAlreadyUnlocked = () => !EconomyManager.IsLocked(product),
    };

    /// <summary>Records a payment. Once the product is fully paid for, gives it to the player and equips it.</summary>
    static void ApplyPayment(ProductInfo product, Currency price)
    {
        ProductData data = GetData(product);
        if (!EconomyManager.RecordPayment(data, price))
            return;
        EconomyManager.Inst.GrantPurchase(product);
        data.IsNew = false;
        Loadout.TryAddProductToSelect(product);
        EffectsManager.Vibrate(HapticPreset.HeavyImpact);
    }
}

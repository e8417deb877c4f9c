using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Gameplay;
using Mirevale.Online;
using Mirevale.Online.Connection;
using Mirevale.Services.Ads;

namespace Mirevale.Menus.Shop;

/// <summary>Says what the chosen thing costs, or what has to be done for it, and sells it.</summary>
public class ShopCounter : Component
{
    /// <summary>The first is the yellow one.</summary>
    public List<BuyProductMButton> BuyButtons;
    public SceneObject BuyButtonsRoot, LockedRoot;
    public Label LockedText;
    public UIFillbar LockedProgress;

    /// <summary>Can be read on yellow, and on grey.</summary>
    static readonly Color UnaffordableColor = Color.Parse("#A91F45"), UnaffordableColorOnGrey = Color.Parse("#500A20");

    /// <summary>In real seconds: until the question has faded, and what he gets can be seen.</summary>
    const double DialogFadeTime = 0.15;

    ProductInfo? _product;

    /// <summary>From the press to the answer, other presses do nothing.</summary>
    bool _isBuying;

    /// <summary>One price is paid; the thing is his, unless it takes more ads.</summary>
    public event Action<ProductInfo, Currency>? OnPaid;

    public void UpdateBuyButtons(ProductInfo? product)
    {
        _product = product;
        bool isLocked = product != null && EconomyManager.IsLocked(product);
        List<Currency> prices = isLocked && EconomyManager.Inst.IsForSale(product!) ? [.. EconomyManager.Inst.Offered(product!.Price)] : [];
        if (prices.Find(EconomyManager.Inst.CanBuyForCurrency) is { } first)
            (prices[prices.IndexOf(first)], prices[0]) = (prices[0], first);
        foreach ((int i, BuyProductMButton button) in BuyButtons.Index())
        {
            button.EnableRootGO(i < prices.Count);
            if (i >= prices.Count)
                continue;
            button.Construct(prices[i], DataOf(product!));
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

    static ProductData DataOf(ProductInfo product) => Game.DataController.GetProductData(product.ProductId)!;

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
            price = product.Price.GetCurrencyBy(CurrencyType.Coins) ?? price;   // they may be taken by now, and he shall not pay twice
        if (price.Type == CurrencyType.Coins && Network.ApiClient is { IsPullingCloudSave: true })
        {
            // what he bought now would go with this one
            if (Game.IsMenu)
                ScreenManager.inst.HideAll();   // it comes at once, but not while the shop or what he came from is open
            else
                MessageScreen.Warning("", MFormat.Localize("CloudSave.ComesFirst"));
            return;
        }
        _isBuying = true;
        using var end = new DisposableAction(() => _isBuying = false);
        if ((await EconomyManager.Inst.TryBuy(price, ArgsFor(product, price))).Result != BuyResult.Success)
            return;
        await After.RealSeconds(DialogFadeTime);
        if (this.Exists())
            OnPaid?.Invoke(product, price);
    }

    /// <summary>He has the coins for it, or may have paid them by now, but they lie there.</summary>
    static bool NeedsServer(ProductInfo product, Currency price) => !InternetChecker.Inst.IsConnected.Value && (EconomyManager.IsPurchasePending(product)
        || !EconomyManager.Inst.CanBuy(price, out _) && product.Price.GetCurrencyBy(CurrencyType.Coins) is { } coins && EconomyManager.Inst.CanBuyForCurrency(coins));

    static TryBuyArgs ArgsFor(ProductInfo product, Currency price) => new()
    {
        AdsPlacement = AdPlacement.ProductForAds,
        ConfirmDialogText = price.Type == CurrencyType.Ads || !GameSystem.Rules.AllowsDistractions ? null : MFormat.Localize("Screen.BuyDialog.Message", MFormat.ProductName(product, new()), MFormat.CurrencyStr(price)),
        ServerSide = price.Type == CurrencyType.Coins ? new() { SpendType = TryBuyArgs.ServerSidePurchase.Product, SpendId = product.ProductId } : null,
        Give = () => Give(product, price),
        IsFreeByNow = () => !EconomyManager.IsLocked(product),
    };

    /// <summary>He has it with him at once.</summary>
    static void Give(ProductInfo product, Currency price)
    {
        ProductData data = DataOf(product);
        if (!EconomyManager.IsPaidFor(data, price))
            return;
        EconomyManager.Inst.GiveBought(product);
        data.IsNew = false;
        Belongings.TryAddProductToSelect(product);
        EffectsManager.Vibrate(HapticPreset.HeavyImpact);
    }
}

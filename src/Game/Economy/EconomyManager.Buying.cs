using Mirevale.Economy.Currencies;
using Mirevale.Economy.Prices;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Menus.Store;
using Mirevale.Online;
using Mirevale.Online.Connection;
using Mirevale.Services.Ads;

namespace Mirevale.Economy;

public partial class EconomyManager
{
    /// <summary>The currencies the player has a balance of, which excludes ads.</summary>
    public IReadOnlyList<CurrencyType> CurrenciesForBuy => field ??= [.. CurrencyInfo.All.Where(static currency => currency.IsSpendable).Select(static currency => currency.Type)];

    public bool CanBuyForCurrency(Currency price) => CurrenciesForBuy.Contains(price.Type) && Get(price.Type).Amount >= price.Amount;

    /// <summary>Returns whether the player can afford the price in any currency. Ignores ads.</summary>
    public bool CanBuy(Price price) => CurrenciesForBuy.Any(type => price.GetCurrencyBy(type) is { } currency && CanBuyForCurrency(currency));

    /// <param name="lacking">The missing amount, or 0 if the player can afford it.</param>
    public bool CanBuy(Currency price, out Currency lacking)
    {
        int missing = CurrenciesForBuy.Contains(price.Type) ? Math.Max(0, price.Amount - Get(price.Type).Amount) : 0;
        lacking = new(price.Type, missing);
        return price.Type == CurrencyType.Ads || CanBuyForCurrency(price);
    }

    /// <summary>Returns what the player can currently pay with. Coins require a connection to the server, and there may be no ads.</summary>
    public IEnumerable<Currency> GetPaymentOptions(Price price) => price.Currencies.Where(static currency => currency.Type switch
    {
        CurrencyType.Money or CurrencyType.Gems => true,
        CurrencyType.Ads => AdManager.Inst.HasAds,
        CurrencyType.Coins => InternetChecker.Inst.IsConnected.Value,
        _ => false,
    });

    public bool IsForSale(ProductInfo product) => product.CanBuyInShop && GetPaymentOptions(product.Price).Any();

    /// <summary>Takes the payment and gives the player the item, after asking for confirmation if necessary.</summary>
    public async Task<BuyResponse> TryBuy(Currency price, TryBuyArgs args)
    {
        bool isPaid = CheckAccount(price, args) && (IsPurchasePending(args.ServerSide) || CheckBalance(price) && await Confirm(args.ConfirmDialogText)) && await Pay(price, args);
        if (isPaid && price.Type != CurrencyType.Ads)
            UIMisc.Instance.PlayPurchaseSound();
        return new() { Result = isPaid ? BuyResult.Success : BuyResult.Failed };
    }

    /// <summary>Buys a product without asking for confirmation. If its price is in ads, each call plays one of them.</summary>
    public async Task Buy(BuyRequest request, OnBuyCallback? callback = null)
    {
        if (request.Price == null)
            _log.Warning("BuyRequest: Price is null. Price will take from config forward");
        Currency price = request.Price ?? request.Product.Price.Currencies[0];
        ProductData data = GetData(request.Product);
        bool isPaid = price.Type switch
        {
            CurrencyType.Money or CurrencyType.Gems => CanBuyForCurrency(price),
            CurrencyType.Ads => true,
            _ => false,
        } && await Pay(price, new() { Give = () => UnlockIfPaid(data, price), IsAlreadyUnlocked = () => data.State == ShopProductState.Unlocked });
        bool isUnlocked = isPaid && data.State == ShopProductState.Unlocked;
        if (isUnlocked)
            UIMisc.Instance.PlayPurchaseSound();
        callback?.Invoke(isUnlocked ? BuyResult.Success : BuyResult.Failed);
    }

    /// <summary>Returns whether the payment can go ahead. The server only takes coins, and only from players who are signed in, so this may open the sign-in screen.</summary>
    static bool CheckAccount(Currency price, TryBuyArgs args) =>
        args.ServerSide == null || price.Type == CurrencyType.Coins && Network.MakeSureIsLogged(new(MFormat.FeatureName("BuyWithCoins")));

    /// <summary>Returns whether the player can afford the price, and otherwise tells them what's missing.</summary>
    bool CheckBalance(Currency price)
    {
        if (CanBuy(price, out Currency lacking))
            return true;
        if (price.Type == CurrencyType.Coins)
            UIMisc.Instance.OnNotEnoughCurrency(price, lacking);
        else if (NotEnoughCurrencyScreen.FindPresent(lacking) is { } present)
        {
            UIMisc.Instance.PlayErrorSound();
            ScreenManager.inst.Create(new NotEnoughCurrencyScreenData(price, lacking, present));
        }
        else
            MessageScreen.Warning("", MFormat.Localize("NotEnough.Message_1", MFormat.CurrencyStr(lacking)));
        return false;
    }

    static Task<bool> Confirm(string? question)
    {
        if (question == null)
            return Task.FromResult(true);
        var answer = new TaskCompletionSource<bool>();
        MessageScreen.YesNo("", question, answer.SetResult);
        return answer.Task;
    }

    async Task<bool> Pay(Currency price, TryBuyArgs args)
    {
        if (args.IsAlreadyUnlocked?.Invoke() != true)
        {
            if (args.ServerSide is { } item)
                return await SpendCoins(price, item, args.Give);
            if (price.Type == CurrencyType.Ads ? !await AdManager.Inst.ShowRewarded(args.AdsPlacement) : !TryWithdraw(price))
                return false;
        }
        args.Give?.Invoke();
        return true;
    }

    /// <summary>Checks the balance again, because the player may have spent the money while the dialog was open.</summary>
    bool TryWithdraw(Currency price)
    {
        if (!CheckBalance(price))
            return false;
        Withdraw(price);
        return true;
    }
}

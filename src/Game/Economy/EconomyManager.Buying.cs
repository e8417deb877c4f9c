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
    /// <summary>The currencies the player can pay in. Excludes ads, which they watch instead.</summary>
    public IReadOnlyList<CurrencyType> CurrenciesForBuy => field ??= [.. CurrencyInfo.All.Where(static currency => currency.IsSpendable).Select(static currency => currency.Type)];

    public bool CanBuyForCurrency(Currency price) => CurrenciesForBuy.Contains(price.Type) && Get(price.Type).Amount >= price.Amount;

    /// <summary>Returns whether the player can afford the price in at least one currency. Ignores ads.</summary>
    public bool CanBuy(Price price) => CurrenciesForBuy.Any(type => price.GetCurrencyBy(type) is { } currency && CanBuyForCurrency(currency));

    /// <param name="shortfall">The missing amount, or 0 if the player can afford it.</param>
    public bool CanBuy(Currency price, out Currency shortfall)
    {
        int missing = CurrenciesForBuy.Contains(price.Type) ? Math.Max(0, price.Amount - Get(price.Type).Amount) : 0;
        shortfall = new(price.Type, missing);
        return price.Type == CurrencyType.Ads || CanBuyForCurrency(price);
    }

    /// <summary>Returns the currencies the player can currently pay in. Coins need a connection to the server, and ads aren't always available.</summary>
    public IEnumerable<Currency> GetPaymentOptions(Price price) => price.Currencies.Where(currency => currency.Type switch
    {
        CurrencyType.Ads => AdManager.Inst.HasAds,
        CurrencyType.Coins => InternetChecker.Inst.IsConnected.Value,
        var type => CurrenciesForBuy.Contains(type),
    });

    public bool IsForSale(ProductInfo product) => product.CanBuyInShop && GetPaymentOptions(product.Price).Any();

    /// <summary>Asks the player to confirm if necessary, takes the payment, and gives them the item.</summary>
    public async Task<BuyResponse> TryBuy(Currency price, TryBuyArgs args)
    {
        bool isPaid = CheckAccount(price, args) && (IsPurchasePending(args.ServerSide) || CheckBalance(price) && await Confirm(args.ConfirmDialogText)) && await Pay(price, args);
        if (isPaid && price.Type != CurrencyType.Ads)
            UIMisc.Instance.PlayPurchaseSound();
        return new() { Result = isPaid ? BuyResult.Success : BuyResult.Failed };
    }

    /// <summary>Buys a product without asking for confirmation. If the price is in ads, each call plays one ad.</summary>
    public async Task Buy(BuyRequest request, OnBuyCallback? callback = null)
    {
        if (request.Price == null)
            _log.Warning("BuyRequest: Price is null. Price will take from config forward");
        Currency price = request.Price ?? request.Product.Price.Currencies[0];
        ProductData data = GetData(request.Product);
        bool isPaid = price.Type switch
        {
            CurrencyType.Ads => true,
            CurrencyType.Coins => false,   // only the server can take them
            _ => CanBuyForCurrency(price),
        } && await Pay(price, new() { GiveItem = () => UnlockIfPaid(data, price), IsAlreadyUnlocked = () => data.State == ShopProductState.Unlocked });
        bool isUnlocked = isPaid && data.State == ShopProductState.Unlocked;
        if (isUnlocked)
            UIMisc.Instance.PlayPurchaseSound();
        callback?.Invoke(isUnlocked ? BuyResult.Success : BuyResult.Failed);
    }

    /// <summary>Returns whether the player's account allows this payment. Only signed-in players can pay in coins, so this may open the sign-in screen.</summary>
    static bool CheckAccount(Currency price, TryBuyArgs args) =>
        args.ServerSide == null || price.Type == CurrencyType.Coins && Network.MakeSureIsLogged(new(MFormat.FeatureName("BuyWithCoins")));

    /// <summary>Returns whether the player can afford the price. If not, tells them how much they're missing.</summary>
    bool CheckBalance(Currency price)
    {
        if (CanBuy(price, out Currency shortfall))
            return true;
        if (price.Type == CurrencyType.Coins)
            UIMisc.Instance.OnNotEnoughCurrency(price, shortfall);
        else if (NotEnoughCurrencyScreen.FindGift(shortfall) is { } present)
        {
            UIMisc.Instance.PlayErrorSound();
            ScreenManager.inst.Create(new NotEnoughCurrencyScreenData(price, shortfall, present));
        }
        else
            MessageScreen.Warning("", MFormat.Localize("NotEnough.Message_1", MFormat.CurrencyStr(shortfall)));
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
                return await SpendCoins(price, item, args.GiveItem);
            if (price.Type == CurrencyType.Ads ? !await AdManager.Inst.ShowRewarded(args.AdsPlacement) : !TryWithdraw(price))
                return false;
        }
        args.GiveItem?.Invoke();
        return true;
    }

    /// <summary>Takes the payment, unless the player has spent the money while the confirmation was open.</summary>
    bool TryWithdraw(Currency price)
    {
        if (!CheckBalance(price))
            return false;
        Withdraw(price);
        return true;
    }
}

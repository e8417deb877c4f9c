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
    /// <summary>Those of which the player has a balance to pay with.</summary>
    public IReadOnlyList<CurrencyType> CurrenciesForBuy => field ??= [.. CurrencyInfo.All.Where(static currency => currency.IsSpendable).Select(static currency => currency.Type)];

    public bool CanBuyForCurrency(Currency price) => CurrenciesForBuy.Contains(price.Type) && Get(price.Type).Amount >= price.Amount;

    /// <summary>In any of its currencies but ads.</summary>
    public bool CanBuy(Price price) => CurrenciesForBuy.Any(type => price.GetCurrencyBy(type) is { } currency && CanBuyForCurrency(currency));

    /// <param name="lacking">What is missing of it; 0 if nothing is.</param>
    public bool CanBuy(Currency price, out Currency lacking)
    {
        int missing = CurrenciesForBuy.Contains(price.Type) ? Math.Max(0, price.Amount - Get(price.Type).Amount) : 0;
        lacking = new(price.Type, missing);
        return price.Type == CurrencyType.Ads || CanBuyForCurrency(price);
    }

    /// <summary>Those of its currencies with which it can be paid today: coins lie on the server, and there may be no ads.</summary>
    public IEnumerable<Currency> Offered(Price price) => price.Currencies.Where(static currency => currency.Type switch
    {
        CurrencyType.Money or CurrencyType.Gems => true,
        CurrencyType.Ads => AdManager.Inst.HasAds,
        CurrencyType.Coins => InternetChecker.Inst.IsConnected.Value,
        _ => false,
    });

    /// <summary>Else it is earned by deeds.</summary>
    public bool IsForSale(ProductInfo product) => product.CanBuyInShop && Offered(product.Price).Any();

    /// <summary>Asks him, takes the payment, and gives what it is for.</summary>
    public async Task<BuyResponse> TryBuy(Currency price, TryBuyArgs args)
    {
        bool isPaid = CanPayThere(price, args) && (IsPurchasePending(args.ServerSide) || CheckBalance(price) && await Confirm(args.ConfirmDialogText)) && await Pay(price, args);
        if (isPaid && price.Type != CurrencyType.Ads)
            UIMisc.Instance.PlayPurchaseSound();
        return new() { Result = isPaid ? BuyResult.Success : BuyResult.Failed };
    }

    /// <summary>Without a word to the player, who may have asked elsewhere. What costs several ads is his with the last of these calls.</summary>
    public async Task Buy(BuyRequest request, OnBuyCallback? callback = null)
    {
        if (request.Price == null)
            _log.Warning("BuyRequest: Price is null. Price will take from config forward");
        Currency price = request.Price ?? request.Product.Price.Currencies[0];
        ProductData data = DataOf(request.Product);
        bool isPaid = price.Type switch
        {
            CurrencyType.Money or CurrencyType.Gems => CanBuyForCurrency(price),
            CurrencyType.Ads => true,
            _ => false,
        } && await Pay(price, new() { Give = () => UnlockPaid(data, price), IsFreeByNow = () => data.State == ShopProductState.Unlocked });
        bool isHis = isPaid && data.State == ShopProductState.Unlocked;
        if (isHis)
            UIMisc.Instance.PlayPurchaseSound();
        callback?.Invoke(isHis ? BuyResult.Success : BuyResult.Failed);
    }

    /// <summary>The server takes only coins, of who has an account. Who has none can get one now.</summary>
    static bool CanPayThere(Currency price, TryBuyArgs args) =>
        args.ServerSide == null || price.Type == CurrencyType.Coins && Network.MakeSureIsLogged(new(MFormat.FeatureName("BuyWithCoins")));

    /// <summary>Tells the player what is missing.</summary>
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
        if (args.IsFreeByNow?.Invoke() != true)
        {
            if (args.ServerSide is { } what)
                return await SpendCoins(price, what, args.Give);
            if (price.Type == CurrencyType.Ads ? !await AdManager.Inst.ShowRewarded(args.AdsPlacement) : !TakeMoney(price))
                return false;
        }
        args.Give?.Invoke();
        return true;
    }

    /// <summary>While the player was asked, the money may have gone elsewhere.</summary>
    bool TakeMoney(Currency price)
    {
        if (!CheckBalance(price))
            return false;
        Withdraw(price);
        return true;
    }
}

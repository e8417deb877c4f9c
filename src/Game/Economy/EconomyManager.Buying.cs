using Korvo.Ads.Core;
using Mirevale.Economy.Currencies;
using Mirevale.Economy.Prices;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Services;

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

    /// <summary>Those of its currencies with which it can be paid today: coins need an account, and there may be no ads.</summary>
    public IEnumerable<Currency> Offered(Price price) => price.Currencies.Where(static currency => currency.Type switch
    {
        CurrencyType.Money or CurrencyType.Gems => true,
        CurrencyType.Ads => AdManager.Inst.Offers,
        _ => false,
    });

    /// <summary>Else it is earned by deeds.</summary>
    public bool IsForSale(ProductInfo product) => product.CanBuyInShop && Offered(product.Price).Any();

    /// <summary>Takes the payment. What was bought is the caller's to give.</summary>
    public async Task<BuyResponse> TryBuy(Currency price, TryBuyArgs args)
    {
        // A payment on the server fails for as long as there is no client to send it.
        bool isPaid = args.ServerSide == null && CheckBalance(price) && await Confirm(args.ConfirmDialogText) && (args.IsFreeByNow?.Invoke() == true || await Pay(price, args.AdsPlacement));
        return new() { Result = isPaid ? BuyResult.Success : BuyResult.Failed };
    }

    /// <summary>Tells the player what is missing.</summary>
    bool CheckBalance(Currency price)
    {
        if (CanBuy(price, out Currency lacking))
            return true;
        if (price.Type == CurrencyType.Coins)
            UIMisc.Instance.OnNotEnoughCurrency(price, lacking);
        else
            MessageScreen.OK("", MFormat.Localize("NotEnough.Message_1", MFormat.CurrencyStr(lacking)));
        return false;
    }

    static Task<bool> Confirm(string? question)
    {
        if (question == null)
            return Task.FromResult(true);
        var answer = new TaskCompletionSource<bool>();
        MessageScreen.YesNo("", question, answer.SetResult, expectsYes: true);
        return answer.Task;
    }

    /// <summary>While the player was asked, the money may have gone elsewhere.</summary>
    async Task<bool> Pay(Currency price, string adsPlacement)
    {
        if (price.Type == CurrencyType.Ads)
            return (await AdManager.Inst.Show(AdType.Rewarded, adsPlacement)).Type == AdShowResponseType.Success;
        if (!CheckBalance(price))
            return false;
        Withdraw(price);
        UIMisc.Instance.PlayPurchaseSound();
        return true;
    }
}

using Mirevale.Data.Records;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Menus.Levels;
using Mirevale.Online;
using Mirevale.Online.Api;
using Mirevale.Online.Connection;
using Mirevale.Progression.Lootboxes;
using Mirevale.Ui.Screens.Notifications;

namespace Mirevale.Economy;

/// <summary>
/// Payments in coins. A purchase is on the disk before the server hears of it, and leaves the save together with what it brings:
/// so coins and goods stay together, however the game or the line ends.
/// </summary>
public partial class EconomyManager
{
    static List<CoinPurchase> PendingPurchases => Game.Data.Inventory.CoinPurchases;

    static Client Client => Network.ApiClient!;

    /// <summary>His coins may be gone for it already: only the server knows, and hasn't said so yet.</summary>
    public static bool IsPurchasePending(ProductInfo product) => FindPendingPurchase(TryBuyArgs.ServerSidePurchase.Product, product.ProductId) != null;

    /// <summary>Else he would miss what he has paid for until his next login. Where he still has it before him, the next press goes on.</summary>
    public void RetryPendingPurchases()
    {
        if (PendingPurchases.Count > 0 && Game.IsMenu && ScreenManager.inst.HasNoScreensExcept<LevelsPanel>() && Client.IsFullAccount && InternetChecker.Inst.IsConnected.Value)
            FinishPurchases().Forget();
    }

    /// <summary>What was paid for, or would have been, when the last answer was lost.</summary>
    public async Task FinishPurchases()
    {
        foreach (CoinPurchase purchase in PendingPurchases.Where(IsOurs).ToArray())
            if (Gift(purchase.Call) == null)
                PendingPurchases.Remove(purchase);   // he has it by now, and shall not pay for nothing
            else if (await Settle(purchase, () => Gift(purchase.Call)?.Invoke(), isAskedFor: false))
                await Client.SyncCoinsAndProgress(drawCoins: false, isUserInitiated: false);   // the answer may be an old one
    }

    /// <summary>Who asks again, because no answer came, goes on with the same purchase.</summary>
    async Task<bool> SpendCoins(Currency price, TryBuyArgs.ServerSidePurchase what, Action? give)
    {
        CoinPurchase? purchase = FindPendingPurchase(what.SpendType, what.SpendId);
        if (purchase == null)
            PendingPurchases.Add(purchase = new()
            {
                Key = Guid.NewGuid().ToString(),
                Player = Client.PlayerManager.Current!.Id,
                Server = ServerChoice.Endpoint.ServerUrl,
                Call = new() { Currency = PlayerStats.Coins, Amount = price.Amount, SpendType = what.SpendType, SpendId = what.SpendId, Metadata = what.Metadata },
            });
        using DisposableAction busy = OverlayUI.inst.ShowBusy("VerifyingCoinsPurchase");
        return await Game.SaveProgress() && await Settle(purchase, give, isAskedFor: true);
    }

    /// <summary>Whether the coins are taken. Without an answer nobody knows, and the purchase waits on.</summary>
    static async Task<bool> Settle(CoinPurchase purchase, Action? give, bool isAskedFor)
    {
        var how = new RequestArgs { IdempotencyKey = purchase.Key, ShouldNotifyPlayer = isAskedFor };
        SpendCurrencyResponse? answer = purchase.Call.SpendType == TryBuyArgs.ServerSidePurchase.Map ? await BuyMap(purchase.Call, how) : (await Client.TrySpendCurrency(purchase.Call, how)).Value;
        if (answer is not { } spent || !PendingPurchases.Remove(purchase) || spent.Type != SpendCurrencyResponse.Outcome.Success)
            return false;
        Client.PlayerManager.Current!.Progress!.Set(PlayerStats.Coins, spent.NewAmount);
        give?.Invoke();
        return true;
    }

    /// <summary>The server knows its price, pays its maker, and remembers whose it is.</summary>
    static async Task<SpendCurrencyResponse?> BuyMap(SpendCurrencyRequest map, RequestArgs how)
    {
        if ((await Client.TryPurchaseStoreItem(new() { StoreItemId = Guid.Parse(map.SpendId!) }, how)).Value is not { } bought)
            return null;
        if (how.ShouldNotifyPlayer && bought.Type == PurchaseStoreItemResponse.Outcome.ItemNotFound)
            UINotificationManager.inst.Create(MFormat.Localize("Workshop.NoSuchMap"), Color.White, "Default");
        bool isTheirs = bought.Type is PurchaseStoreItemResponse.Outcome.Success or PurchaseStoreItemResponse.Outcome.AlreadyOwned;
        return new(isTheirs ? SpendCurrencyResponse.Outcome.Success : SpendCurrencyResponse.Outcome.NotEnoughCurrency) { NewAmount = bought.NewCoinsAmount };
    }

    static CoinPurchase? FindPendingPurchase(string type, string id) => PendingPurchases.Find(purchase => IsOurs(purchase) && (purchase.Call.SpendType, purchase.Call.SpendId) == (type, id));

    /// <summary>Then he has agreed to it, and may have too few left for it by now: it goes on all the same.</summary>
    static bool IsPurchasePending(TryBuyArgs.ServerSidePurchase? what) => what != null && FindPendingPurchase(what.SpendType, what.SpendId) != null;

    static bool IsOurs(CoinPurchase purchase) => purchase.Player == Client.PlayerManager.Current!.Id && purchase.Server == ServerChoice.Endpoint.ServerUrl;

    /// <summary>Null if there is nothing left to give.</summary>
    static Action? Gift(SpendCurrencyRequest paid) => paid.SpendType switch
    {
        TryBuyArgs.ServerSidePurchase.Product when Game.contentManager.AllProductsInfo.Find(product => product.ProductId == paid.SpendId) is { } product && IsLocked(product) =>
            () => Inst.GiveBought(product),
        TryBuyArgs.ServerSidePurchase.Map => static () => { },   // it waits in the workshop
        TryBuyArgs.ServerSidePurchase.LootboxOpen when LootboxManager.inst.FindLocked(paid.SpendId) is { } lootbox => () => LootboxManager.inst.Unlock(lootbox),
        _ => null,
    };
}

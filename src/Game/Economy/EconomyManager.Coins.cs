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

/// <summary>Handles payments in coins, which are kept on the server. Purchases stay in the save until the item has been granted, so nothing is lost if the game closes or the connection drops.</summary>
public partial class EconomyManager
{
    static List<CoinPurchase> PendingPurchases => Game.Data.Inventory.CoinPurchases;

    static Client Client => Network.ApiClient!;

    /// <summary>Returns whether a purchase is still waiting for the server's confirmation. The coins may already have been deducted.</summary>
    public static bool IsPurchasePending(ProductInfo product) => FindPendingPurchase(TryBuyArgs.ServerSidePurchase.Product, product.ProductId) != null;

    /// <summary>Retries pending purchases while the main menu is open, so players don't have to wait until their next login.</summary>
    public void RetryPendingPurchases()
    {
        if (PendingPurchases.Count > 0 && Game.IsMenu && ScreenManager.inst.HasNoScreensExcept<LevelsPanel>() && Client.IsFullAccount && InternetChecker.Inst.IsConnected.Value)
            FinishPendingPurchases().Forget();
    }

    /// <summary>Retries all purchases the server hasn't confirmed yet.</summary>
    public async Task FinishPendingPurchases()
    {
        foreach (CoinPurchase purchase in PendingPurchases.Where(IsForCurrentAccount).ToArray())
            if (GetGrantAction(purchase.Call) == null)
                PendingPurchases.Remove(purchase);   // the player got the item some other way, so don't charge them
            else if (await TryCompletePurchase(purchase, () => GetGrantAction(purchase.Call)?.Invoke(), isUserInitiated: false))
                await Client.SyncCoinsAndProgress(drawCoins: false, isUserInitiated: false);   // the response to a retry may contain an outdated balance
    }

    /// <summary>Pays for an item in coins. Resumes an earlier attempt if it's still pending, so the player never pays twice.</summary>
    async Task<bool> SpendCoins(Currency price, TryBuyArgs.ServerSidePurchase item, Action? giveItem)
    {
        CoinPurchase? purchase = FindPendingPurchase(item.SpendType, item.SpendId);
        if (purchase == null)
            PendingPurchases.Add(purchase = new()
            {
                Key = Guid.NewGuid().ToString(),
                Player = Client.PlayerManager.Current!.Id,
                Server = ServerChoice.Endpoint.ServerUrl,
                Call = new() { Currency = PlayerStats.Coins, Amount = price.Amount, SpendType = item.SpendType, SpendId = item.SpendId, Metadata = item.Metadata },
            });
        using DisposableAction busy = OverlayUI.inst.ShowBusy("VerifyingCoinsPurchase");
        return await Game.SaveProgress() && await TryCompletePurchase(purchase, giveItem, isUserInitiated: true);
    }

    /// <summary>Sends the purchase to the server and grants the item if the payment succeeds. If there's no response, the purchase stays pending.</summary>
    static async Task<bool> TryCompletePurchase(CoinPurchase purchase, Action? giveItem, bool isUserInitiated)
    {
        var args = new RequestArgs { IdempotencyKey = purchase.Key, ShouldNotifyPlayer = isUserInitiated };
        SpendCurrencyResponse? response = purchase.Call.SpendType == TryBuyArgs.ServerSidePurchase.Map ? await BuyMap(purchase.Call, args) : (await Client.TrySpendCurrency(purchase.Call, args)).Value;
        if (response is not { } result || !PendingPurchases.Remove(purchase) || result.Type != SpendCurrencyResponse.Outcome.Success)
            return false;
        Client.PlayerManager.Current!.Progress!.Set(PlayerStats.Coins, result.NewAmount);
        giveItem?.Invoke();
        return true;
    }

    /// <summary>Buys a published map. The server looks up the price, pays the map's creator and records the purchase.</summary>
    static async Task<SpendCurrencyResponse?> BuyMap(SpendCurrencyRequest request, RequestArgs args)
    {
        if ((await Client.TryPurchaseStoreItem(new() { StoreItemId = Guid.Parse(request.SpendId!) }, args)).Value is not { } result)
            return null;
        if (args.ShouldNotifyPlayer && result.Type == PurchaseStoreItemResponse.Outcome.ItemNotFound)
            UINotificationManager.inst.Create(MFormat.Localize("Workshop.NoSuchMap"), Color.White, "Default");
        bool isOwned = result.Type is PurchaseStoreItemResponse.Outcome.Success or PurchaseStoreItemResponse.Outcome.AlreadyOwned;
        return new(isOwned ? SpendCurrencyResponse.Outcome.Success : SpendCurrencyResponse.Outcome.NotEnoughCurrency) { NewAmount = result.NewCoinsAmount };
    }

    static CoinPurchase? FindPendingPurchase(string type, string id) => PendingPurchases.Find(purchase => IsForCurrentAccount(purchase) && (purchase.Call.SpendType, purchase.Call.SpendId) == (type, id));

    /// <summary>Returns whether the player has already confirmed this purchase. If so, the purchase resumes without checking their balance again.</summary>
    static bool IsPurchasePending(TryBuyArgs.ServerSidePurchase? item) => item != null && FindPendingPurchase(item.SpendType, item.SpendId) != null;

    static bool IsForCurrentAccount(CoinPurchase purchase) => purchase.Player == Client.PlayerManager.Current!.Id && purchase.Server == ServerChoice.Endpoint.ServerUrl;

    /// <summary>Returns an action that gives the player the item, or null if there's nothing left to give.</summary>
    static Action? GetGrantAction(SpendCurrencyRequest request) => request.SpendType switch
    {
        TryBuyArgs.ServerSidePurchase.Product when Game.contentManager.AllProductsInfo.Find(product => product.ProductId == request.SpendId) is { } product && IsLocked(product) =>
            () => Inst.GrantPurchase(product),
        TryBuyArgs.ServerSidePurchase.Map => static () => { },   // nothing to give: the player downloads the map in the workshop
        TryBuyArgs.ServerSidePurchase.LootboxOpen when LootboxManager.inst.FindLocked(request.SpendId) is { } lootbox => () => LootboxManager.inst.Unlock(lootbox),
        _ => null,
    };
}

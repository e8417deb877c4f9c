using Mirevale.Data;
using Mirevale.Data.Records;
using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Services.Ads;

namespace Mirevale.Progression.Lootboxes;

public partial class LootboxManager
{
    const int MaxCoinsReplacedByAd = 15;   // up to this price, the player watches an ad instead of paying

    Task<BuyResponse>? _payment;

    /// <summary>Returns the price for opening a lootbox without waiting. It drops as time passes.</summary>
    public Currency OpenNowPrice(LootboxData lootbox)
    {
        LootboxInfo info = GetInfo(lootbox.LootboxId);
        OpenNowConfig config = info.OpenNowConfig;
        float remainingFraction = Math.Clamp((float)(TimeToUnlock(lootbox) / info.UnlockTime), 0, 1);
        float random = new Random(lootbox.RandomSeed).NextSingle();
        int price = (int)MathF.Round(float.Lerp(config.MaxValue, config.MinValue, Math.Clamp(config.Curve.Evaluate(remainingFraction), 0, 1)))
            + (int)MathF.Round(float.Lerp(config.RandomMinMax[0], config.RandomMinMax[1], random));
        return config.CurrencyType == CurrencyType.Coins && price <= MaxCoinsReplacedByAd ? new(CurrencyType.Ads, 1) : new(config.CurrencyType, price);
    }

    /// <summary>Offers to unlock a lootbox early, and returns whether it's now unlocked. Only one offer can be open at a time.</summary>
    public async Task<bool> TryUnlockNow(LootboxData lootbox)
    {
        if (_payment is { IsCompleted: false })
            return false;
        Currency price = OpenNowPrice(lootbox);
        _payment = EconomyManager.Inst.TryBuy(price, new()
        {
            ConfirmDialogText = MFormat.Localize("Dialog.Lootbox.OpenNow.Message", MFormat.CurrencyStr(price)).Replace("$", ""),
            ServerSide = price.Type == CurrencyType.Coins ? CreateServerPurchase(lootbox) : null,
            AdsPlacement = AdPlacement.OpenLootbox,
            GiveItem = () => Unlock(lootbox),
            IsAlreadyUnlocked = () => CanClaim(lootbox),
        });
        return (await _payment).Result == BuyResult.Success;
    }

    /// <summary>Returns the locked lootbox of this type with the longest remaining wait, or null if there is none.</summary>
    public LootboxData? FindLocked(string? lootboxId) => Inventory.Lootboxes.Where(lootbox => lootbox.LootboxId == lootboxId && !CanClaim(lootbox)).MaxBy(GetUnlockTime);

    public void Unlock(LootboxData lootbox)
    {
        lootbox.UnlockTime = Clock.UtcNow;
        Game.DataController.OnLootboxesChanged.Handlers?.Invoke();
        Game.SaveProgress().Forget();
    }

    TryBuyArgs.ServerSidePurchase CreateServerPurchase(LootboxData lootbox) => new()
    {
        SpendType = TryBuyArgs.ServerSidePurchase.LootboxOpen,
        SpendId = lootbox.LootboxId!,
        Metadata = JsonUtils.Serializer.Serialize(new { TimeToUnlock = TimeToUnlock(lootbox) }),
    };
}

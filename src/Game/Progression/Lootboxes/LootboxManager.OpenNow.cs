using Mirevale.Data;
using Mirevale.Data.Records;
using Mirevale.Economy;
using Mirevale.Economy.Products;
using Mirevale.Economy.Store;
using Mirevale.Services.Ads;

namespace Mirevale.Progression.Lootboxes;

public partial class LootboxManager
{
    /// <summary>Whoever would pay so few coins watches an ad.</summary>
    const int FewCoins = 15;

    Task<BuyResponse>? _payment;

    /// <summary>What it costs not to wait any longer. Only the time changes it.</summary>
    public Currency OpenNowPrice(LootboxData lootbox)
    {
        LootboxInfo info = GetInfo(lootbox.LootboxId);
        OpenNowConfig config = info.OpenNowConfig;
        float left = Math.Clamp((float)(TimeToUnlock(lootbox) / info.UnlockTime), 0, 1);
        float chance = new Random(lootbox.RandomSeed).NextSingle();
        int price = (int)MathF.Round(float.Lerp(config.MaxValue, config.MinValue, Math.Clamp(config.Curve.At(left), 0, 1)))
            + (int)MathF.Round(float.Lerp(config.RandomMinMax[0], config.RandomMinMax[1], chance));
        return config.CurrencyType == CurrencyType.Coins && price <= FewCoins ? new(CurrencyType.Ads, 1) : new(config.CurrencyType, price);
    }

    /// <summary>
    /// Asks whether the player pays to open it without waiting: one question at a time, and for nothing if it has become ready meanwhile.
    /// False if it stays locked.
    /// </summary>
    public async Task<bool> TryUnlockNow(LootboxData lootbox)
    {
        if (_payment is { IsCompleted: false })
            return false;
        Currency price = OpenNowPrice(lootbox);
        _payment = EconomyManager.Inst.TryBuy(price, new()
        {
            ConfirmDialogText = MFormat.Localize("Dialog.Lootbox.OpenNow.Message", MFormat.CurrencyStr(price)).Replace("$", ""),
            ServerSide = price.Type == CurrencyType.Coins ? Spend(lootbox) : null,
            AdsPlacement = AdPlacement.OpenLootbox,
            Give = () => Unlock(lootbox),
            IsFreeByNow = () => CanClaim(lootbox),
        });
        return (await _payment).Result == BuyResult.Success;
    }

    /// <summary>Of this kind the one that he would have to wait for longest.</summary>
    public LootboxData? FindLocked(string? lootboxId) => Inventory.Lootboxes.Where(lootbox => lootbox.LootboxId == lootboxId && !CanClaim(lootbox)).MaxBy(UnlockTime);

    public void Unlock(LootboxData lootbox)
    {
        lootbox.UnlockTime = Clock.UtcNow;
        Game.DataController.OnLootboxesChanged.Handlers?.Invoke();
        Game.SaveProgress().Forget();
    }

    TryBuyArgs.ServerSidePurchase Spend(LootboxData lootbox) => new()
    {
        SpendType = TryBuyArgs.ServerSidePurchase.LootboxOpen,
        SpendId = lootbox.LootboxId!,
        Metadata = JsonUtils.Serializer.Serialize(new { TimeToUnlock = TimeToUnlock(lootbox) }),
    };
}

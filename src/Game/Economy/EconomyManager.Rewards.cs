using Korvo.Stats;
using Mirevale.Economy.Products;
using Mirevale.Economy.Rewards;
using Mirevale.Economy.Store;
using Mirevale.Gameplay.PlayModes;
using Mirevale.Progression.Lootboxes;
using Mirevale.Progression.Statistics;
using Mirevale.Services.Analytics;

namespace Mirevale.Economy;

public partial class EconomyManager
{
    /// <summary>Gives the player a reward, or returns false if they can't claim it. A reward with a GUID can only be claimed once.</summary>
    public bool ClaimReward(Reward reward, ClaimRewardArgs? args = null)
    {
        if (reward.IgnoreClaiming)
        {
            _log.Info($"Ignore claiming reward! Reward - {reward.GetType().Name}");
            return false;
        }
        bool isUnique = !string.IsNullOrEmpty(reward.Guid);
        List<string> claimedIds = Game.Data.Inventory.ClaimedRewardIds;
        if (isUnique && claimedIds.Contains(reward.Guid!))
        {
            _log.Info($"[EconomyManager] Reward with Guid '{reward.Guid}' is already claimed. Ignore applying it");
            return false;
        }
        Grant(reward, args);
        if (isUnique)
            claimedIds.Add(reward.Guid!);
        return true;
    }

    public void UnlockProduct(ProductData data)
    {
        if (data.State == ShopProductState.Unlocked)
            return;
        data.IsNew = true;
        data.State = ShopProductState.Unlocked;
        Game.Analytics.LogEventFromParameters("Product_Unlock", new StatisticsParam("ProductName_Parameter", data.ProductId));
    }

    /// <summary>Unlocks a product the player has just paid for. Call this right after taking the payment, so both end up in the same save.</summary>
    public void GrantPurchase(ProductInfo product)
    {
        UnlockProduct(GetData(product));
        PlayModeManager.Inst.UpdatePlayModesData();
        StatManager.Instance.AddStat(EStat.BuyProduct, 1);
        StatManager.Instance.AddStat(new BuyProductIdStat(product.ProductId, 1));
        Game.GameEvents.OnProductPurchased(product);
    }

    void Grant(Reward reward, ClaimRewardArgs? args)
    {
        switch (reward)
        {
            case RewardCurrency { CurrencyType: CurrencyType.Coins }:
                break;   // the server pays out coins itself
            case RewardCurrency { Amount: <= 0 }:
                break;   // a modified server may send negative amounts
            case RewardCurrency currency:
                Add(currency.ToCurrency(), args == null ? null : new() { SpawnParticles = true, ParticlesSpawnPosition = args.ScreenPosition });
                break;
            case RewardProduct { ProductId: { } id }:
                if (Game.DataController.GetProductData(id) is { } product)
                    UnlockProduct(product);
                break;
            case RewardLootbox { WaitsForSlot: true } won when !LootboxManager.inst.CanAddLootbox:
                Game.Data.Inventory.WaitingLootboxes.Add(won);
                break;
            case RewardLootbox { LootboxId: { } id } when args is { LootboxOpenLater: true } && !LootboxManager.inst.CanAddLootbox:
                Game.Data.Inventory.GivenLootboxes.Add(id);
                break;
            case RewardLootbox { LootboxId: { } id } when args is { LootboxOpenNow: true } || !LootboxManager.inst.CanAddLootbox:
                LootboxManager.inst.GiveAndOpenLootbox(id);
                break;
            case RewardLootbox { LootboxId: { } id } lootbox:
                LootboxManager.inst.TryAddLootbox(id, lootbox.InstantUnlock || args is { InstantUnlock: true });
                break;
            case RewardComposite composite:
                foreach (Reward innerReward in composite.Rewards)
                    ClaimReward(innerReward, args);
                break;
            case RewardEmpty:
                _log.Info("Claim empty reward!");
                break;
        }
    }
}

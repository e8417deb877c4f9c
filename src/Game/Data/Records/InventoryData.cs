using Mirevale.Economy.Products;
using Mirevale.Gameplay.Cheats;
using Mirevale.Stick.Skins;

namespace Mirevale.Data.Records;

public class InventoryData : SaveData
{
    public override int Version => 2;

    /// <summary>One for each type.</summary>
    public List<Currency> Currencies = [];

    public List<ProductData> Products = [];
    public List<ShopGroup> ShopGroups = [];
    public List<VehicleData> VehiclePrefs = [];

    /// <summary>Of rewards that are given once.</summary>
    public List<string> ClaimedRewardIds = [];

    /// <summary>Won, but not yet claimed.</summary>
    public List<Reward> PendingRewards = [];

    public List<CoinPurchase> CoinPurchases = [];

    /// <summary>Lootboxes that still open without an ad; -1 until it is first set.</summary>
    public int AdFreeLootboxes;

    /// <summary>The place in the configured row of lootboxes.</summary>
    public int LootboxCycleIndex;

    public List<CustomSkinModel> CustomSkins = [];
    public List<LootboxData> Lootboxes = [];

    /// <summary>Won while all slots were full: each moves up when he opens one.</summary>
    public List<RewardLootbox> WaitingLootboxes = [];

    /// <summary>The ids of those that need no slot, and are still to be opened.</summary>
    public List<string> GivenLootboxes = [];

    public CheatsData Cheats = new();
}

using Mirevale.Economy.Products;
using Mirevale.Gameplay.Cheats;
using Mirevale.Stick.Skins;

namespace Mirevale.Data.Records;

public class InventoryData : SaveData
{
    public override int Version => 2;

    public List<Currency> Currencies = [];   // one per type
    public List<ProductData> Products = [];
    public List<ShopGroup> ShopGroups = [];
    public List<VehicleData> VehiclePrefs = [];
    public List<string> ClaimedRewardIds = [];   // one-time rewards the player has already claimed
    public List<Reward> PendingRewards = [];   // won, but not claimed yet
    public List<CoinPurchase> CoinPurchases = [];
    public int AdFreeLootboxes;   // how many the player can still open without an ad; -1 if not set yet
    public int LootboxCycleIndex;   // the next position in the configured cycle
    public List<CustomSkinModel> CustomSkins = [];
    public List<LootboxData> Lootboxes = [];
    public List<RewardLootbox> WaitingLootboxes = [];   // won while all slots were full; each moves into a slot when one becomes free
    public List<string> GivenLootboxes = [];   // IDs of unopened lootboxes that don't need a slot
    public CheatsData Cheats = new();
}

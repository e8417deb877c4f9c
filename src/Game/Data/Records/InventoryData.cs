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
    public List<string> ClaimedRewardIds = [];   // for rewards players can only receive once
    public List<Reward> PendingRewards = [];   // won, but not claimed yet

    public List<CoinPurchase> CoinPurchases = [];
    public int AdFreeLootboxes;   // how many the player can still open without an ad; -1 if this hasn't been set yet
    public int LootboxCycleIndex;   // the next one in the configured order

    public List<CustomSkinModel> CustomSkins = [];
    public List<LootboxData> Lootboxes = [];
    public List<RewardLootbox> WaitingLootboxes = [];   // won while all slots were full; move up when a slot becomes free
    public List<string> GivenLootboxes = [];   // IDs of those that don't need a slot and haven't been opened yet

    public CheatsData Cheats = new();
}

using Mirevale.Economy.Products;

namespace Mirevale.Progression.Lootboxes;

public class LootboxSystemInfo : DataAsset
{
    public int SlotCount = 4;

    /// <summary>The ids of the lootboxes that won levels hand out, in turn.</summary>
    public List<string> LootboxCycle = [];

    /// <summary>Stands for one that this version doesn't know.</summary>
    public LootboxInfo FallbackLootbox;
}

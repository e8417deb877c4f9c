using Mirevale.Economy.Products;

namespace Mirevale.Progression.Lootboxes;

[NotBuilt]
public class LootboxManager : Component
{
    /// <summary>Stands for no lootbox at all.</summary>
    public const string NoLootbox = "None";

    public static LootboxManager inst;

    public static LootboxSystemInfo Info => Game.contentManager.LootboxSystemInfo;

    /// <summary>A slot is free.</summary>
    public bool CanAddLootbox => false;

    /// <summary>What the next win gives.</summary>
    public string PeekNextLootboxInCycle => NoLootbox;

    public void Init() => inst = this;

    public LootboxInfo GetInfo(string? lootboxId)
    {
        if (Game.contentManager.LootboxInfos.Find(info => info.LootboxId == lootboxId) is { } found)
            return found;
        EngineLog.Error($"Can't find LootboxInfo with id '{lootboxId}'!");
        return Info.FallbackLootbox;
    }

    /// <summary>The next in turn, if a slot is free.</summary>
    public bool TryPopNextLootboxInCycle(out string lootboxId)
    {
        lootboxId = NoLootbox;
        return false;
    }

    /// <summary>Into the first free slot.</summary>
    public bool TryAddLootbox(string lootboxId, bool instantUnlock) => false;

    public void GiveAndOpenLootbox(string lootboxId)
    {
    }
}

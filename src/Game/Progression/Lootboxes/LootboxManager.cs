namespace Mirevale.Progression.Lootboxes;

[NotBuilt]
public class LootboxManager : Component
{
    /// <summary>Stands for no lootbox at all.</summary>
    public const string NoLootbox = "None";

    public static LootboxManager inst;

    /// <summary>A slot is free.</summary>
    public bool CanAddLootbox => false;

    /// <summary>What the next win gives.</summary>
    public string PeekNextLootboxInCycle => NoLootbox;

    public void Init() => inst = this;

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

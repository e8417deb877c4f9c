namespace Tolvar.Shared;

public class RewardLootbox() : Reward(RewardType.Lootbox)
{
    public string? LootboxId;
    public string? Description;
    public bool InstantUnlock;

    /// <summary>Whether the lootbox waits for a free slot if all slots are taken.</summary>
    public bool WaitsForSlot;

    public override string ToString() => $"[Reward/Lootbox] Type:{LootboxId}";
}

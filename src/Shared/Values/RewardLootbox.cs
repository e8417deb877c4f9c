namespace Tolvar.Shared;

public class RewardLootbox() : Reward(RewardType.Lootbox)
{
    public string? LootboxId;
    public string? Description;
    public bool InstantUnlock;

    /// <summary>If all slots are full, until one of them is empty.</summary>
    public bool WaitsForSlot;

    public override string ToString() => $"[Reward/Lootbox] Type:{LootboxId}";
}
